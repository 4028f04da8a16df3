#pragma once

#include "engine/flow/contract/IConditional.h"
#include "progressives/game/ProgressiveHitData.h"

namespace Pelzo::Games {

/// Passes when this spin has won one of some jackpots. It is worked out when asked, and never tells of a change.
class ProgressiveHitCondition : public Component, public IConditional {
 public:
  struct ProgressiveHit {
    static void Describe(Description<ProgressiveHit>& d);

    bool Matches(const IProgressiveHit& hit) const;

    ProgressiveTriggerType triggerType = ProgressiveTriggerType::GameTriggered;
    std::string name;
    ProgressiveRollupType rollupType = ProgressiveRollupType::Unknown;
  };

  static void Describe(Description<ProgressiveHitCondition>& d);

  bool Passes() const override;

 private:
  bool ProgressiveHitMatch(const IProgressiveHit& hit) const;

  Ref<ProgressiveHitData> progressiveHitData;
  bool anyHitPasses = false;
  std::vector<ProgressiveHit> hitsToCheck;
};

}  // namespace Pelzo::Games
