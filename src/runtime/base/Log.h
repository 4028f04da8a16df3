#pragma once

#include <fmt/format.h>

#include <string>

#include "runtime/base/Callback.h"

namespace Pelzo {

enum class LogLevel { Info, Warning, Error, Assert, Exception };

struct LogMessage {
  LogLevel level;
  std::string text;
  std::string stack;  ///< From `Error` up, in the form of `CurrentStack`.
};

/// The one log of the process. It prints to standard error and tells its listeners.
namespace Log {

void Write(LogLevel level, std::string text);

template <class... Args>
void Info(fmt::format_string<Args...> format, Args&&... args) {
  Write(LogLevel::Info, fmt::vformat(format, fmt::make_format_args(args...)));
}
template <class... Args>
void Warning(fmt::format_string<Args...> format, Args&&... args) {
  Write(LogLevel::Warning, fmt::vformat(format, fmt::make_format_args(args...)));
}
template <class... Args>
void Error(fmt::format_string<Args...> format, Args&&... args) {
  Write(LogLevel::Error, fmt::vformat(format, fmt::make_format_args(args...)));
}

/// Logs the exception that is being handled, with the stack from which it was thrown.
void CaughtException();

/// Listeners hear every message also while printing is off.
void SetPrinting(bool on);
/// What a listener logs itself is printed but not raised again.
Event<const LogMessage&>& MessageEvent();

}  // namespace Log

/// Runs a piece of work so that a failure in it is logged and ends only that piece.
template <class Work>
void Guarded(Work&& work) {
  try {
    work();
  } catch (...) {
    Log::CaughtException();
  }
}

}  // namespace Pelzo
