#pragma once

#include "sandbox/machines/maths/Rule.h"
#include "sandbox/machines/rules/Trigger.h"

namespace Pelzo::Sandbox {

/// Offers in the scene "GiftBoxBonus", which the player takes or swaps for a new one, "replays" times at most.
///
///     {"rule": "GiftBoxes", "trigger": {"symbol": "BN"}, "boxes": [2, 3, 5, 8], "multipliers": [2, 3],
///      "multiplyOneIn": 5, "replays": 2, "advice": [15, 12]}
///
/// An offer is the sum of three boxes, in total bets, sometimes times a multiplier's box, which marks it "Multiplier".
/// The simulated player takes one that reaches the "advice" for its turn. The trigger's win and mark are "GiftBox",
/// and the win of its spin is paid with the offer.
class GiftBoxes : public Rule {
 public:
  explicit GiftBoxes(const Entry& entry);

  void Describe(Json& machineInfo) const override;
  void Play(Spin& spin) const override;
  void Choose(const Round& round, Chance& chance, Json& choice) const override;

 private:
  void Answer(Spin& spin, Json& notes) const;
  void DrawOffer(Spin& spin, Json& notes) const;
  void Report(Spin& spin, const Json& notes) const;

  Trigger trigger;
  std::vector<int> boxes;
  std::vector<int> multipliers;
  int multiplyOneIn;
  int replays;
  std::vector<int> advice;
};

}  // namespace Pelzo::Sandbox
