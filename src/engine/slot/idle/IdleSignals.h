#pragma once

#include "engine/slot/reels/IReelContainer.h"
#include "engine/slot/rules/GameRulesController.h"

namespace Pelzo::Games {

/// A game is idle while its reels rest and its rules are closed. Either source may be missing.
inline void FollowIdleSignals(const Ref<IReelContainer>& reels, const Ref<GameRulesController>& rules,
                              const Callback<>& enterIdle, const Callback<>& exitIdle) {
  if (reels) {
    reels->AllReelsStarted += exitIdle;
    reels->AllReelsStopped += enterIdle;
  }
  if (rules) {
    rules->Opened += exitIdle;
    rules->Closed += enterIdle;
  }
}

}  // namespace Pelzo::Games
