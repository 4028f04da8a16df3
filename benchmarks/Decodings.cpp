// The linker leads the calls with which a picture is decoded and then packed through the functions at the end. What is
// only decoded, such as a symbol whose streaks are worked out, is not for the window.

#include "benchmarks/Decodings.h"

#include <SDL.h>
#include <lz4.h>

namespace Pelzo {
namespace {

Decodings* current = nullptr;

/// What this thread has decoded last, until it is packed.
thread_local const void* unpacked = nullptr;

}  // namespace

Decodings::Decodings() {
  Bundles::Instance().AddedEvent += {this, &Decodings::BundleAddedHandler};
  for (const auto& bundle : Bundles::Instance().All()) BundleAddedHandler(*bundle);
  current = this;
}

Decodings::~Decodings() { current = nullptr; }

void Decodings::Note(const void* file) {
  const std::lock_guard lock(mutex);
  const auto count = counts.find(file);
  if (count != counts.end() && count->second++ > 0) ++repeated;
}

void Decodings::BundleAddedHandler(const Bundle& bundle) {
  const std::lock_guard lock(mutex);
  for (const auto& [name, entry] : bundle.File().entries) counts[entry.data()] = 0;
}

}  // namespace Pelzo

extern "C" {

decltype(SDL_RWFromConstMem) __real_SDL_RWFromConstMem;
decltype(LZ4_compressBound) __real_LZ4_compressBound;

SDL_RWops* __wrap_SDL_RWFromConstMem(const void* bytes, int length) {
  Pelzo::unpacked = bytes;
  return __real_SDL_RWFromConstMem(bytes, length);
}

int __wrap_LZ4_compressBound(int length) {
  const void* file = std::exchange(Pelzo::unpacked, nullptr);
  if (file && Pelzo::current) Pelzo::current->Note(file);
  return __real_LZ4_compressBound(length);
}
}
