/*
 * Starts a symbol's nudge clip in place of whatever its clip player is running, and hands back the
 * length for the caller to wait on.
 */
#include "bonuses/nudge/NudgeSymbol.h"

namespace Pelzo::Games {

PELZO_REGISTER(NudgeSymbol);

void NudgeSymbolContainer::Describe(Description<NudgeSymbolContainer>& d) {
  d.Field("nudgeAnimation", &NudgeSymbolContainer::nudgeAnimation)
      .Field("animationComponent", &NudgeSymbolContainer::animationComponent);
}

float NudgeSymbolContainer::PlayNudgeAnimation() {
  const Playable clip = NudgeClip();
  // Returning before the stop leaves the current animation running when there is no clip.
  if (!clip) return 0;
  animationComponent->Stop();
  clip.Play();
  return clip.Duration();
}

}  // namespace Pelzo::Games
