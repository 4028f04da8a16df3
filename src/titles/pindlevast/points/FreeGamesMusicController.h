#pragma once

#include "runtime/core/Component.h"
#include "runtime/sound/SoundClip.h"

namespace Pelzo::Games {

/// Starts its scene's music on the bonuses' channel, so that it plays on into the wheel's scene.
class FreeGamesMusicController : public Component {
 public:
  static void Describe(Description<FreeGamesMusicController>& d);

 protected:
  void EnableStep() override;

 private:
  void AfterGameLoaded();

  AssetRef<SoundClip> bonusMusic;
};

}  // namespace Pelzo::Games
