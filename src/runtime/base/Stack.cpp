#include "runtime/base/Stack.h"

#include <backtrace.h>
#include <cxxabi.h>
#include <dlfcn.h>
#include <execinfo.h>
#include <fmt/format.h>

#include <array>
#include <boost/algorithm/string/erase.hpp>
#include <boost/algorithm/string/replace.hpp>
#include <boost/core/demangle.hpp>

namespace Pelzo {
namespace {

/// Taking the addresses is cheap. Their names are looked up only when a failure is logged.
struct Addresses {
  void Capture() { count = backtrace(entries.data(), static_cast<int>(entries.size())); }

  std::array<void*, 48> entries;
  int count = 0;
};

thread_local Addresses lastThrow;

/// Turns `void Pelzo::Casino::Meter<int>::Show(bool)` into "Pelzo::Casino::Meter::Show".
std::string BareName(const char* symbol) {
  std::string full = boost::core::demangle(symbol);
  boost::erase_all(full, "(anonymous namespace)::");
  std::string name;
  int depth = 0;
  for (const char c : full) {
    if (c == '(' && depth == 0) break;
    if (c == '<') ++depth;
    if (depth == 0) name += c;
    if (c == '>' && depth > 0) --depth;
  }
  return name.substr(name.rfind(' ') + 1);
}

/// Turns that into "Casino.Meter:Show".
std::string ShortName(std::string name) {
  boost::erase_first(name, "Pelzo::");
  boost::replace_last(name, "::", ":");
  boost::replace_all(name, "::", ".");
  return name;
}

/// The path from the checkout's root, or nothing for a file that is not worth showing.
std::string_view ProjectPath(std::string_view file) {
  if (file.starts_with("/usr/include/") || file.find("runtime/base/") != file.npos) return {};
  for (const std::string_view folder : {"src/", "tests/", "sandbox/", "tools/"}) {
    const auto at = file.rfind(folder);
    if (at == 0 || (at != file.npos && file[at - 1] == '/')) return file.substr(at);
  }
  return {};
}

/// Returns 0 unless the program has no file for this place.
int AppendFrame(void* text, std::uintptr_t, const char* file, int line, const char* symbol) {
  if (file && symbol && !ProjectPath(file).empty()) {
    *static_cast<std::string*>(text) +=
        fmt::format("{} (at {}:{})\n", ShortName(BareName(symbol)), ProjectPath(file), line);
  }
  return !file;
}

/// The program that players get knows no files and lines, only the names of its functions.
void AppendName(void* text, std::uintptr_t, const char* symbol, std::uintptr_t, std::uintptr_t) {
  constexpr std::string_view NotWorthShowing[] = {"Pelzo::Log::",      "Pelzo::CurrentStack", "Pelzo::Guarded",
                                                  "Pelzo::Callback::", "Pelzo::Event::",      "Pelzo::HandlerList::"};
  const std::string name = symbol ? BareName(symbol) : "";
  const auto begins = [&](std::string_view start) { return name.starts_with(start); };
  if (begins("Pelzo::") && std::ranges::none_of(NotWorthShowing, begins)) {
    *static_cast<std::string*>(text) += ShortName(name) + '\n';
  }
}

/// A library may come with the names of its files too, and those may lie in a "src" folder as well.
bool IsOwnCode(void* address) {
  Dl_info found{}, own{};
  return dladdr(address, &found) && dladdr(reinterpret_cast<void*>(&IsOwnCode), &own) &&
         found.dli_fbase == own.dli_fbase;
}

std::string Describe(const Addresses& addresses) {
  constexpr auto ignoreError = [](void*, const char*, int) {};
  static backtrace_state* const symbols = backtrace_create_state(nullptr, false, ignoreError, nullptr);
  std::string text;
  for (int i = 0; i < addresses.count; ++i) {
    if (!IsOwnCode(addresses.entries[i])) continue;
    // A return address lies just behind its call.
    const std::uintptr_t call = reinterpret_cast<std::uintptr_t>(addresses.entries[i]) - 1;
    if (backtrace_pcinfo(symbols, call, AppendFrame, ignoreError, &text) != 0) {
      backtrace_syminfo(symbols, call, AppendName, ignoreError, &text);
    }
  }
  return text;
}

}  // namespace

std::string CurrentStack() {
  Addresses addresses;
  addresses.Capture();
  return Describe(addresses);
}

std::string StackOfLastThrow() { return Describe(lastThrow); }

}  // namespace Pelzo

/// Every `throw` passes through here, a library's too. By the time it is caught its stack is gone, so it is noted now.
extern "C" void __cxxabiv1::__cxa_throw(void* exception, std::type_info* type, void (*destructor)(void*)) {
  static const auto original = reinterpret_cast<decltype(&__cxa_throw)>(dlsym(RTLD_NEXT, "__cxa_throw"));
  Pelzo::lastThrow.Capture();
  original(exception, type, destructor);
  std::terminate();
}
