#include "progressives/game/ProgressiveHitCondition.h"

namespace Pelzo::Games {

PELZO_REGISTER(ProgressiveHitCondition);

void ProgressiveHitCondition::ProgressiveHit::Describe(Description<ProgressiveHit>& d) {
  d.Field("triggerType", &ProgressiveHit::triggerType)
      .Field("name", &ProgressiveHit::name, Required)
      .Field("rollupType", &ProgressiveHit::rollupType, Required);
}

bool ProgressiveHitCondition::ProgressiveHit::Matches(const IProgressiveHit& hit) const {
  return triggerType == hit.TriggerType && name == hit.Name && rollupType == hit.RollupType;
}

void ProgressiveHitCondition::Describe(Description<ProgressiveHitCondition>& d) {
  d.Field("progressiveHitData", &ProgressiveHitCondition::progressiveHitData, Required)
      .Field("anyHitPasses", &ProgressiveHitCondition::anyHitPasses)
      .Field("hitsToCheck", &ProgressiveHitCondition::hitsToCheck);
}

bool ProgressiveHitCondition::Passes() const {
  return std::ranges::any_of(progressiveHitData->CurrentHits(),
                             [this](const IProgressiveHit& hit) { return anyHitPasses || ProgressiveHitMatch(hit); });
}

bool ProgressiveHitCondition::ProgressiveHitMatch(const IProgressiveHit& hit) const {
  return std::ranges::any_of(hitsToCheck, [&](const ProgressiveHit& wanted) { return wanted.Matches(hit); });
}

}  // namespace Pelzo::Games
