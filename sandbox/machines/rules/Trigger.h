#pragma once

#include "sandbox/machines/maths/Spin.h"

namespace Pelzo::Sandbox {

/// The symbols that start a feature: `{"symbol": "SC", "count": 3}` anywhere in the window or, with `"onLine": true`,
/// on a line from the left. With "pays" they also win so many line bets.
class Trigger {
 public:
  explicit Trigger(const Json& source);

  /// When enough show, it adds their win, under the given name, and gives their number; otherwise 0. One short marks
  /// the spin as a "Tease".
  int Fire(Spin& spin, const std::string& winName) const;

 private:
  Win LongestRun(const Spin& spin) const;

  std::string symbol;
  int count;
  bool onLine;
  int pays;
};

}  // namespace Pelzo::Sandbox
