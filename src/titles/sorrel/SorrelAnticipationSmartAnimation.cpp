#include "titles/sorrel/SorrelAnticipationSmartAnimation.h"

namespace Pelzo::Games {

PELZO_REGISTER(SorrelAnticipationSmartAnimation);

void SorrelAnticipationSmartAnimation::Describe(Description<SorrelAnticipationSmartAnimation>& d) {
  d.Base<AnticipationSmartAnimation>().Field("reelController", &SorrelAnticipationSmartAnimation::reelController,
                                             Required);
}

void SorrelAnticipationSmartAnimation::PlaySymbolAnimation(const AnticipationStatus& status, Symbol& symbol) {
  if (status.anticipationHitCount != 1) return AnticipationSmartAnimation::PlaySymbolAnimation(status, symbol);
  const SmartAnimationClip* entry = EntryOf(symbol, smartAnimations);
  if (!entry || entry->animationClips.empty()) return;
  const SymbolGrid window = reelController->Reels().DisplayingSymbols();
  for (const auto& stacked : window.front()) {
    if (stacked) playingAnimations.Play({stacked->Owner().Find<ClipPlayer>(), entry->animationClips.front()});
  }
}

}  // namespace Pelzo::Games
