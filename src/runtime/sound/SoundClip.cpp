#include "runtime/sound/SoundClip.h"

#include <atomic>

#include "runtime/base/Log.h"
#include "runtime/core/Application.h"
#include "runtime/core/BackgroundLoads.h"
#include "runtime/core/Workers.h"
#include "runtime/sound/SoundBuffer.h"

namespace Pelzo {
namespace {

/// Assets are also made where no application runs, so the count belongs to the process.
int NewClipId() {
  static std::atomic<int> count = 0;
  return ++count;
}

}  // namespace

PELZO_REGISTER(SoundClip);

void SoundClip::Describe(Description<SoundClip>& d) {
  d.Field("sound", &SoundClip::sound, Required).Field("leads", &SoundClip::leads).Field("yields", &SoundClip::yields);
}

SoundClip::SoundClip() : id(NewClipId()) {}

float SoundClip::Length() const {
  if (!length) length = MeasureLength();
  return *length;
}

float SoundClip::MeasureLength() const try {
  const SoundFile::Format format = SoundFile(sound.bytes).GetFormat();
  return static_cast<float>(format.frames) / static_cast<float>(format.sampleRate);
} catch (const std::exception&) {
  // Whoever loads the data is told what is wrong.
  return 0;
}

void SoundClip::Check(const Report&) { std::ignore = SoundFile(sound.bytes); }

void SoundClip::LoadData() {
  wanted = true;
  if (DataState() == State::Loaded) return;
  if (DataState() != State::Loading) data = nullptr, decoding = {};
  state = State::Loading;
  if (!data && !decoding.valid())
    decoding = Workers::Instance().Do([blob = sound] { return SoundFile(blob.bytes).Decode(); });
  loads = BackgroundLoads::Instance();
  loads->Begin({this, &SoundClip::LoadHandler});
}

void SoundClip::UnloadData() {
  wanted = false;
  if (loads) loads->Begin({this, &SoundClip::LoadHandler});
}

void SoundClip::LoadHandler() {
  const bool isUnderWay = data ? !data->IsFilled() : decoding.valid() && !Workers::HasDone(decoding);
  if (isUnderWay) return loads->Begin({this, &SoundClip::LoadHandler});
  if (!wanted) {
    decoding = {};
    data = nullptr;
    state = State::Unloaded;
  }
  if (state != State::Loading) return;
  try {
    if (!data) data = std::make_shared<SoundBuffer>(decoding.get());
    if (!data->IsFilled()) return loads->Begin({this, &SoundClip::LoadHandler});
    state = State::Loaded;
  } catch (const std::exception& failure) {
    state = State::Failed;
    Log::Warning("The sound \"{}\" failed to load. {}", Name(), failure.what());
  }
}

}  // namespace Pelzo
