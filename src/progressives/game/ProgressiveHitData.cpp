#include "progressives/game/ProgressiveHitData.h"

#include <ranges>

#include "integration/ICabinetManager.h"
#include "progressives/control/ProgressiveManager.h"

namespace Pelzo::Games {

PELZO_REGISTER(ProgressiveHitData);

void ProgressiveHitData::Describe(Description<ProgressiveHitData>& d) {
  d.Field("clearOnSpinStart", &ProgressiveHitData::clearOnSpinStart)
      .Field("reelContainerComponent", &ProgressiveHitData::reelContainer);
}

void ProgressiveHitData::StartStep() {
  ProgressiveManager::Instance().ProgressiveHit += {this, &ProgressiveHitData::Instance_ProgressiveHit};
  if (!clearOnSpinStart) return;
  // A quick server tells of a hit before the reels have started.
  Event<>& start = reelContainer ? reelContainer->SpinPrepared : Instance<ICabinetManager>().StartSpinEvent;
  start += {this, &ProgressiveHitData::StartSpinEvent};
}

const IProgressiveHit* ProgressiveHitData::LastHitOf(ProgressiveTriggerType trigger, std::string_view level) const {
  for (const IProgressiveHit& hit : currentHits | std::views::reverse) {
    if (hit.TriggerType == trigger && hit.Name == level) return &hit;
  }
  return nullptr;
}

}  // namespace Pelzo::Games
