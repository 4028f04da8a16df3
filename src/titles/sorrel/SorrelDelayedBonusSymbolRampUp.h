#pragma once

#include "bonuses/shared/DelayedBonusSymbolRampUp.h"

namespace Pelzo::Games {

class SorrelWinCycleController : public TriggerWinCycleController {};

/// Tells of what it lacks, and goes on without.
class SorrelDelayedBonusSymbolRampUp : public DelayedBonusSymbolRampUp {
 protected:
  void Perform() override;
};

}  // namespace Pelzo::Games
