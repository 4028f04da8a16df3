#pragma once

#include "progressives/game/ProgressiveHitData.h"
#include "progressives/meters/UvOdoRollupMeter.h"

namespace Pelzo::Games {

/// Shows what this player has won of its level in this spin, by the hits that an object above it collects. It does not
/// follow the pool then, as another player may win that in the meantime.
class ProgressiveHitMeter : public UvOdoRollupMeter {
 protected:
  void EnableStep() override;
};

}  // namespace Pelzo::Games
