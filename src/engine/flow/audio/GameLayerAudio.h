#pragma once

#include "toolkit/audio/AudioManager.h"

namespace Pelzo::Games {

/// Names the grouping in which a game plays all of its sounds, so that they can be dropped together when it unloads.
struct GameLayerAudio {
  static AudioGrouping& Grouping() { return AudioManager::GetGrouping<GameLayerAudio>(); }
};

}  // namespace Pelzo::Games
