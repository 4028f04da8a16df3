/*
 * Plays an animation on the symbol that made a hit when its reel lands. The base class listens to
 * the controller, filters by pattern and hit, and looks the symbol up in the reels; the subclasses
 * choose an entry by symbol name, then the clip or sequence for that hit through the status. What
 * they start goes into `playingAnimations`, on which the step's `Perform` waits.
 */
#include "engine/slot/anticipation/AnticipationSmartAnimation.h"

#include "engine/slot/reels/SymbolNames.h"

namespace Pelzo::Games {

PELZO_REGISTER(AnticipationSmartAnimation);
PELZO_REGISTER(AnticipationSmartSpriteSequence);

void AnticipationSmartAnimationBase::Describe(Description<AnticipationSmartAnimationBase>& d) {
  d.Field("patternId", &AnticipationSmartAnimationBase::patternId)
      .Field("anticipationController", &AnticipationSmartAnimationBase::anticipationController)
      .Field("reelContainer", &AnticipationSmartAnimationBase::reelContainer)
      .Field("animateOnStop", &AnticipationSmartAnimationBase::animateOnStop);
}

void AnticipationSmartAnimationBase::WakeStep() {
  // Neither reference is required in the data; if one is missing, the component subscribes to
  // nothing and stays idle.
  if (!anticipationController || !reelContainer) return;
  // The flag picks a single landing event, so a reel reported on both its bounce and its stop is
  // not animated twice.
  anticipationController->LandingEvent(animateOnStop) += {this, &AnticipationSmartAnimationBase::EligibleReelFinished};
  reelContainer->FirstReelStarted += {this, &AnticipationSmartAnimationBase::ReelsStarted};
}

void AnticipationSmartAnimationBase::EligibleReelFinished(const AnticipationStatus& status) {
  // The row is -1 for a miss, so the hit test has to come before the lookup.
  if (status.patternId != patternId || !status.reelStopWasHit) return;
  if (Symbol* symbol = reelContainer->SymbolAt({status.reelStopped, status.reelStopRow})) {
    PlaySymbolAnimation(status, *symbol);
  }
}

void AnticipationSmartAnimation::SmartAnimationClip::Describe(Description<SmartAnimationClip>& d) {
  d.Field("symbolName", &SmartAnimationClip::symbolName).Field("animationClips", &SmartAnimationClip::animationClips);
}

void AnticipationSmartAnimation::Describe(Description<AnticipationSmartAnimation>& d) {
  d.Base<AnticipationSmartAnimationBase>().Field("smartAnimations", &AnticipationSmartAnimation::smartAnimations);
}

void AnticipationSmartAnimation::Check(const Report& report) {
  for (const SmartAnimationClip& entry : smartAnimations) CheckSymbolNames(*this, {entry.symbolName}, report);
}

void AnticipationSmartAnimation::PlaySymbolAnimation(const AnticipationStatus& status, Symbol& symbol) {
  // If two entries share a name, the later one wins. Without an entry, or a clip for this hit,
  // nothing plays.
  const SmartAnimationClip* entry = EntryOf(symbol, smartAnimations);
  const AssetRef<Clip>* clip = entry ? status.EntryForHit(entry->animationClips) : nullptr;
  if (clip) playingAnimations.Play({symbol.Owner().Find<ClipPlayer>(), *clip});
}

void AnticipationSmartSpriteSequence::SmartSpriteSequence::Describe(Description<SmartSpriteSequence>& d) {
  d.Field("symbolName", &SmartSpriteSequence::symbolName).Field("sequenceNames", &SmartSpriteSequence::sequenceNames);
}

void AnticipationSmartSpriteSequence::Describe(Description<AnticipationSmartSpriteSequence>& d) {
  d.Base<AnticipationSmartAnimationBase>().Field("smartAnimations", &AnticipationSmartSpriteSequence::smartAnimations);
}

void AnticipationSmartSpriteSequence::PlaySymbolAnimation(const AnticipationStatus& status, Symbol& symbol) {
  const SmartSpriteSequence* entry = EntryOf(symbol, smartAnimations);
  const std::string* name = entry ? status.EntryForHit(entry->sequenceNames) : nullptr;
  auto* player = symbol.Owner().Find<SpriteSequencePlayer>();
  // An empty name leaves that hit without a sequence, and nothing is added for the step to wait
  // on.
  if (!name || name->empty() || !player) return;
  player->PlayNowOrNextEnable(*name);
  playingAnimations.Add({player, *name});
}

}  // namespace Pelzo::Games
