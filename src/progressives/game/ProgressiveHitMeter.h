#pragma once

#include "progressives/game/ProgressiveHitData.h"
#include "progressives/meters/SimpleProgressiveMeter.h"
#include "progressives/meters/UvOdoRollupMeter.h"
#include "runtime/core/Object.h"

namespace Pelzo::Games {

/// Shows what this player has won of its level in this spin, by the hits that an object above it collects. It does not
/// follow the pool then, as another player may win that in the meantime.
template <class Meter>
class HitMeter : public Meter {
 protected:
  void EnableStep() override {
    const auto* hits = this->Owner().template FindInParents<ProgressiveHitData>();
    const IProgressiveHit* hit = hits ? hits->LastHitOf(this->triggerType, this->progressiveName) : nullptr;
    hit ? this->SetMeter(hit->Amount) : Meter::EnableStep();
  }
};

class ProgressiveHitMeter : public HitMeter<UvOdoRollupMeter> {};
class SimpleProgressiveHitMeter : public HitMeter<GameSimpleProgressiveMeter> {};

}  // namespace Pelzo::Games
