#pragma once

#include "sandbox/machines/maths/Rule.h"
#include "sandbox/machines/rules/Trigger.h"

namespace Pelzo::Sandbox {

/// One choice on the scene "PickScreen", whose coins the free games then begin with. The "FreeGames" rule must follow.
///
///     {"rule": "PickBeforeFreeGames", "trigger": {"symbol": "SC"}, "games": 8,
///      "picks": ["Red", "Blue"], "prizes": [30, 60, 150]}
///
/// Each pick hides another of the "prizes", which are in line bets.
class PickBeforeFreeGames : public Rule {
 public:
  explicit PickBeforeFreeGames(const Entry& entry);

  void Describe(Json& machineInfo) const override;
  void Play(Spin& spin) const override;
  void Choose(const Round& round, Chance& chance, Json& choice) const override;

 private:
  static inline const Location Home{"PickScreen", "Pick"};

  void Answer(Spin& spin) const;

  Trigger trigger;
  int games;
  std::vector<std::string> picks;
  std::vector<int> prizes;
};

}  // namespace Pelzo::Sandbox
