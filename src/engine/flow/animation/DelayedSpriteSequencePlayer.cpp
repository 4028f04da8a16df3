/*
 * Chooses the sprite sequence that the inherited step plays, once, when the step wakes.
 */
#include "engine/flow/animation/DelayedSpriteSequencePlayer.h"

namespace Pelzo::Games {

PELZO_REGISTER(DelayedSpriteSequencePlayer);

void DelayedSpriteSequencePlayer::Describe(Description<DelayedSpriteSequencePlayer>& d) {
  d.Base<DelayedAnimationBase>()
      .Field("spritePlayer", &DelayedSpriteSequencePlayer::spritePlayer)
      .Field("spriteSequence", &DelayedSpriteSequencePlayer::spriteSequence);
}

void DelayedSpriteSequencePlayer::WakeStep() {
  // A sequence that is not in the player's own list leaves `animation` empty, so a perform goes
  // straight to its end.
  if (spritePlayer && std::ranges::count(spritePlayer->spriteSequences, spriteSequence) > 0) {
    animation = Playable(spritePlayer.Get(), spriteSequence.Get());
  }
}

}  // namespace Pelzo::Games
