#include "devtools/plays/LogWatch.h"

#include "devtools/plays/Step.h"
#include "runtime/base/Text.h"

namespace Pelzo::Plays {

LogWatch::LogWatch() { Log::MessageEvent() += {this, &LogWatch::MessageHandler}; }

void LogWatch::Check() const {
  if (firstError) throw PlayError("An error was logged: {}\n{}", firstError->text, firstError->stack);
}

void LogWatch::CheckAtEnd() const {
  Check();
  for (const auto& [text, came] : announced) {
    if (!came) throw PlayError("The error \"{}\" was announced, but never logged.", text);
  }
}

void LogWatch::MessageHandler(const LogMessage& message) {
  if (message.level == LogLevel::Warning) warnings.push_back(message.text);
  if (message.level < LogLevel::Error) return;
  bool expected = false;
  for (auto& [text, came] : announced) {
    if (Contains(message.text, text)) expected = came = true;
  }
  if (!expected && !firstError) firstError = message;
}

}  // namespace Pelzo::Plays
