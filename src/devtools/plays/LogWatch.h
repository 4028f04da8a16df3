#pragma once

#include <map>

#include "runtime/base/Log.h"

namespace Pelzo::Plays {

/// Holds the log against what a play has announced.
class LogWatch : public Tracked {
 public:
  LogWatch();

  /// From now on errors that contain this text are in order, and at least one must come.
  void Announce(const std::string& text) { announced[text] = false; }
  /// Throws if any other error was logged.
  void Check() const;
  void CheckAtEnd() const;
  const std::vector<std::string>& Warnings() const { return warnings; }

 private:
  void MessageHandler(const LogMessage& message);

  /// Whether each has come.
  std::map<std::string, bool> announced;
  std::optional<LogMessage> firstError;
  std::vector<std::string> warnings;
};

}  // namespace Pelzo::Plays
