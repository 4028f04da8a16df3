/*
 * Plays the animations and sounds of one badge, from its entrance to its loop after a win. The win
 * runs a sprite sequence whose end starts the loop, with a bounce clip begun after a short delay.
 * A flag remembers that the loop is on, so that enabling the object again resumes it, until Stop
 * clears the flag.
 */
#include "bonuses/badges/BigActionJackpotOverlay.h"

#include <charconv>

#include "toolkit/sprites/SpriteDimEffect.h"

namespace Pelzo::Games {

PELZO_REGISTER(BigActionJackpotOverlay);

void BigActionJackpotOverlay::Describe(Description<BigActionJackpotOverlay>& d) {
  using Self = BigActionJackpotOverlay;
  d.Field("level", &Self::level)
      .Field("symbolOffsetX", &Self::symbolOffsetX)
      .Field("symbolOffsetY", &Self::symbolOffsetY)
      .Field("sparkleBounceDelay", &Self::sparkleBounceDelay)
      .Field("smartAnimationClip", &Self::smartAnimationClip)
      .Field("loopAnimationClip", &Self::loopAnimationClip)
      .Field("sparkleBounceClip", &Self::sparkleBounceClip)
      .Field("sparkleAnimationSequence", &Self::sparkleAnimationSequence)
      .Field("sequenceName", &Self::sequenceName)
      .Field("smartSound", &Self::smartSound)
      .Field("winSound", &Self::winSound);
}

std::optional<int> BigActionJackpotOverlay::Level() const {
  int number = 0;
  // Only the start of the text has to be a number: "3" and "3x" both give 3, while "x3" gives
  // none.
  if (std::from_chars(level.data(), level.data() + level.size(), number).ec != std::errc()) return {};
  return number;
}

void BigActionJackpotOverlay::SetDimmed(bool dim) {
  auto* effect = Owner().Find<SpriteDimEffect>();
  // A repeated request is dropped, so the effect is not applied or reset twice in a row.
  if (!effect || std::exchange(dimmed, dim) == dim) return;
  dim ? effect->ApplyDim() : effect->ResetDim();
}

void BigActionJackpotOverlay::LoadSounds() {
  smartSound.Load();
  winSound.Load();
}

void BigActionJackpotOverlay::PlaySmartAnimation() {
  const Playable entrance = ClipOf(smartAnimationClip);
  if (!entrance) return;
  Show(true);
  entrance.Play();
}

void BigActionJackpotOverlay::PlaySparkleAnimation() {
  if (!sparkleAnimationSequence) return;
  sparkleAnimationSequence->Play(sequenceName, {this, [this] { looping = ClipOf(loopAnimationClip).Play(); }});
  After(sparkleBounceDelay, {this, [this] { ClipOf(sparkleBounceClip).Play(); }});
}

void BigActionJackpotOverlay::Stop() {
  // Left set, it would make EnableStep start the loop again the next time the badge is shown.
  looping = false;
  if (sparkleAnimationSequence && sparkleAnimationSequence->IsPlaying()) sparkleAnimationSequence->Stop();
}

}  // namespace Pelzo::Games
