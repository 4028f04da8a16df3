/*
 * Makes each message a `LogMessage`, which `Publish` prints if printing is on and then raises to
 * the listeners of `MessageEvent`. The two flags are shared by the whole process.
 */
#include "runtime/base/Log.h"

#include "runtime/base/Print.h"
#include "runtime/base/Stack.h"
#include "runtime/base/TypeName.h"

namespace Pelzo::Log {
namespace {

// Indexed by `LogLevel`, so the order must stay that of the enum.
constexpr std::array LevelNames{"info", "warning", "error", "assert", "exception"};
bool printing = true;
bool raising = false;

void Publish(const LogMessage& message) {
  if (printing) Print("[{}] {}\n{}", LevelNames[static_cast<int>(message.level)], message.text, message.stack);
  if (std::exchange(raising, true)) return;
  MessageEvent()(message);
  raising = false;
}

std::string DescribeCaughtException() {
  try {
    // Throws the handled exception again to learn its type. This does not pass through
    // `__cxa_throw`, so the stack noted for `StackOfLastThrow` stays.
    throw;
  } catch (const std::exception& failure) {
    return fmt::format("{}: {}", TypeName(typeid(failure)), failure.what());
  } catch (...) {
    return "Something was thrown that is no std::exception.";
  }
}

}  // namespace

void Write(LogLevel level, std::string text) {
  Publish({level, std::move(text), level >= LogLevel::Error ? CurrentStack() : ""});
}

void CaughtException() { Publish({LogLevel::Exception, DescribeCaughtException(), StackOfLastThrow()}); }

void SetPrinting(bool on) { printing = on; }

Event<const LogMessage&>& MessageEvent() {
  static Event<const LogMessage&> event;
  return event;
}

}  // namespace Pelzo::Log
