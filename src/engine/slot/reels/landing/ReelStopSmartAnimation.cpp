/*
 * Plays an animation on the symbols of a reel when it lands or is slammed. StartStep subscribes to
 * the reel events, PlaySmartAnimations asks the subclass's AnimationOf for each displayed symbol,
 * and what it plays gathers in playingAnimations. Perform waits on that same tracker, and the
 * start of the first reel interrupts it. The two subclasses differ in what they play: a clip or a
 * named sprite sequence.
 */
#include "engine/slot/reels/landing/ReelStopSmartAnimation.h"

#include "engine/slot/reels/SymbolNames.h"
#include "engine/slot/reels/landing/SymbolEntry.h"

namespace Pelzo::Games {

PELZO_REGISTER(ReelStopSmartAnimation);
PELZO_REGISTER(ReelSmartSpriteSequence);

void ReelStopAnimationBase::Describe(Description<ReelStopAnimationBase>& d) {
  d.Field("ReelContainer", &ReelStopAnimationBase::reelContainer)
      .Field("SmartAnimationWaitsForBounce", &ReelStopAnimationBase::SmartAnimationWaitsForBounce);
}

void ReelStopAnimationBase::StartStep() {
  if (!ExpectReels(reelContainer, *this)) return;
  reelContainer->FirstReelStarted += {this, &ReelStopAnimationBase::ReelsStarted};
  // The flag picks the event here, once, so a change to it afterwards doesn't move the handler.
  reelContainer->LandingEvent(SmartAnimationWaitsForBounce) += {this, &ReelStopAnimationBase::PlaySmartAnimations};
  reelContainer->Slammed += {this, &ReelStopAnimationBase::PlaySmartAnimations};
}

void ReelStopAnimationBase::PlaySmartAnimations(int reelIndex) {
  const IReel* reel = reelContainer->Item(reelIndex);
  // An index for which the container yields no reel plays nothing.
  if (!reel) return;
  for (const Ref<Symbol>& symbol : reel->DisplayingSymbols()) playingAnimations.Play(AnimationOf(symbol));
}

Routine ReelStopAnimationBase::MonitorSmartAnimationClips() {
  // The time is read once, before the wait. With 1.2 seconds left here, a reel that lands 0.5
  // seconds later with a 2 second clip doesn't lengthen the wait. With nothing tracked, the
  // routine ends without waiting.
  const float longest = playingAnimations.TimeLeft();
  if (!playingAnimations.IsEmpty()) co_await Seconds(longest);
  playingAnimations.Clear();
}

void ReelStopSmartAnimation::SmartAnimation::Describe(Description<SmartAnimation>& d) {
  d.Field("ApplicableSymbols", &SmartAnimation::ApplicableSymbols)
      .Field("AnimationClip", &SmartAnimation::AnimationClip);
}

void ReelStopSmartAnimation::Describe(Description<ReelStopSmartAnimation>& d) {
  d.Base<ReelStopAnimationBase>().Field("smartAnimations", &ReelStopSmartAnimation::smartAnimations);
}

void ReelStopSmartAnimation::Check(const Report& report) {
  for (const SmartAnimation& entry : smartAnimations) CheckSymbolNames(*this, entry.ApplicableSymbols, report);
}

Playable ReelStopSmartAnimation::AnimationOf(const Ref<Symbol>& symbol) const {
  // With entries {"A"} and {"A", "B"}, symbol A takes the first and B the second. A null symbol
  // finds no entry, so the next line dereferences it only when it is set.
  const SmartAnimation* entry = FirstEntryFor(symbol, smartAnimations, &SmartAnimation::ApplicableSymbols);
  return entry ? Playable(symbol->Owner().Find<ClipPlayer>(), entry->AnimationClip) : Playable();
}

void ReelSmartSpriteSequence::SmartAnimation::Describe(Description<SmartAnimation>& d) {
  d.Field("ApplicableSymbols", &SmartAnimation::ApplicableSymbols)
      .Field("spriteSequenceName", &SmartAnimation::spriteSequenceName);
}

void ReelSmartSpriteSequence::Describe(Description<ReelSmartSpriteSequence>& d) {
  d.Base<ReelStopAnimationBase>().Field("smartAnimations", &ReelSmartSpriteSequence::smartAnimations);
}

Playable ReelSmartSpriteSequence::AnimationOf(const Ref<Symbol>& symbol) const {
  const SmartAnimation* entry = FirstEntryFor(symbol, smartAnimations, &SmartAnimation::ApplicableSymbols);
  return entry ? Playable(symbol->Owner().Find<SpriteSequencePlayer>(), entry->spriteSequenceName) : Playable();
}

}  // namespace Pelzo::Games
