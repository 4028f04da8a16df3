#include "progressives/game/ProgressiveHitMeter.h"

#include <ranges>

#include "runtime/core/Object.h"

namespace Pelzo::Games {

PELZO_REGISTER(ProgressiveHitMeter);

void ProgressiveHitMeter::EnableStep() {
  if (const auto* hits = Owner().FindInParents<ProgressiveHitData>()) {
    for (const IProgressiveHit& hit : hits->CurrentHits() | std::views::reverse) {
      if (hit.TriggerType == triggerType && hit.Name == progressiveName) return SetMeter(hit.Amount);
    }
  }
  UvOdoRollupMeter::EnableStep();
}

}  // namespace Pelzo::Games
