#pragma once

#include "runtime/core/Object.h"
#include "runtime/effects/VideoPlayer.h"

namespace Pelzo::Games {

struct VideoPlayerUtility {
  /// Does nothing to an object without a video player.
  static void Play(const Object& objectToPlay, bool loop) {
    auto* player = objectToPlay.Find<VideoPlayer>();
    if (!player) return;
    player->loop = loop;
    player->Play();
  }
};

}  // namespace Pelzo::Games
