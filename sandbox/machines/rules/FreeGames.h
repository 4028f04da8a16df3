#pragma once

#include "sandbox/machines/maths/Rule.h"
#include "sandbox/machines/rules/Trigger.h"

namespace Pelzo::Sandbox {

/// Games on the reels of the scene "FreeGames". The win of the spin that brought them is paid with the last.
///
///     {"rule": "FreeGames", "trigger": {"symbol": "SC"}, "games": 10, "retrigger": 5, "most": 30, "multipliers": [1,
///     1, 2]}
///
/// Each game draws one of the "multipliers". The trigger's win is named "FreeGames", and in a free game "Retrigger".
class FreeGames : public Rule {
 public:
  explicit FreeGames(const Entry& entry);

  /// Starts them from a rule that stands before this one, which then needs no trigger. The head start is a
  /// prize that is paid now and counts towards their total.
  static void Award(Spin& spin, int games, std::int64_t headStart = 0);

  void Arrange(Spin& spin) const override;
  void Play(Spin& spin) const override;

 protected:
  static inline const Location Home{"FreeGames", "Reels"};

  /// For the game that follows so many used ones.
  virtual int MultiplierOf(int used, Chance& chance) const;

 private:
  int Retrigger(Spin& spin) const;
  void Report(Spin& spin, int added) const;

  std::optional<Trigger> trigger;
  int games = 0;
  int retrigger;
  int most = 0;
  std::vector<int> multipliers;
};

}  // namespace Pelzo::Sandbox
