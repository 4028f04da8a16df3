#pragma once

#include <optional>

#include "sandbox/machines/maths/Rule.h"
#include "sandbox/machines/rules/Trigger.h"

namespace Pelzo::Sandbox {

/// One spin of a wheel, in the scene "Wheel". The win of the spin that brought it is paid with it.
///
///     {"rule": "Wheel", "trigger": {"symbol": "BN"}, "wedges": "Grand 50 8G 100", "weights": [1, 20, 6, 10]}
///
/// The wedges go clockwise from the pointer. Each is a number of line bets, the level of a jackpot, or a number of free
/// games, whose rule must then follow this one. The trigger's win is named "Wheel". The spin is marked with its wedge's
/// word, and with "Coins" or "FreeGames".
class Wheel : public Rule {
 public:
  static inline const Location Home{"Wheel", "WheelBonus"};

  explicit Wheel(const Entry& entry);

  void Play(Spin& spin) const override;

 protected:
  /// Gives the spin what a stop wins, and adds to the reply's "WheelBonusParameters".
  virtual void Pay(Spin& spin, int stop, Json& parameters) const;

  std::vector<std::string> wedges;

 private:
  /// Without one, another rule leads to the wheel.
  std::optional<Trigger> trigger;
  std::vector<int> weights;
};

}  // namespace Pelzo::Sandbox
