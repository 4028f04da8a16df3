#pragma once

#include "engine/flow/animation/DelayedAnimationBase.h"

namespace Pelzo::Games {

/// Plays one of the sequences of a sprite player.
class DelayedSpriteSequencePlayer : public DelayedAnimationBase {
 public:
  static void Describe(Description<DelayedSpriteSequencePlayer>& d);

 protected:
  void WakeStep() override;

 private:
  Ref<SpriteSequencePlayer> spritePlayer;
  Ref<SpriteSequence> spriteSequence;
};

}  // namespace Pelzo::Games
