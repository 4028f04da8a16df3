#pragma once

#include "sandbox/machines/maths/Rule.h"
#include "sandbox/machines/rules/Trigger.h"

namespace Pelzo::Sandbox {

/// One chase around a ring of lights, in the scene "Bonus". The win of the spin that brought it is paid with it.
///
///     {"rule": "LightChase", "trigger": {"symbol": "Q7"}, "lights": "50 100 75 Grand", "weights": [20, 6, 10, 1]}
///
/// Each light is a number of line bets, or the level of a jackpot. The trigger's win and mark are "Gallowin". The chase
/// is marked with its light's word, and with "Coins" unless that is a jackpot.
class LightChase : public Rule {
 public:
  static inline const Location Home{"Bonus", "Gallowin"};

  explicit LightChase(const Entry& entry);

  void Describe(Json& machineInfo) const override;
  void Play(Spin& spin) const override;

 private:
  Trigger trigger;
  std::vector<std::string> lights;
  std::vector<int> weights;
};

}  // namespace Pelzo::Sandbox
