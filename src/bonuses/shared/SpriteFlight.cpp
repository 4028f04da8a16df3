/*
 * Moves a copied sprite in a straight line to its destination while scale and colour follow their
 * own timings. SetupSprite stores both ends in the step's local space and poses the copy at time
 * 0; Perform then tweens Pose through Duration. The copy's sprite doubles as the mark of a
 * prepared flight: without one Perform finishes at once, and Interrupt clears it.
 */
#include "bonuses/shared/SpriteFlight.h"

#include "runtime/core/Tween.h"
#include "runtime/drawing/Blend.h"

namespace Pelzo::Games {

namespace {

// A phase without length counts as done, which also avoids a division by zero.
float ShareOf(float seconds, float duration) { return duration > 0 ? Clamp01(seconds / duration) : 1; }

}  // namespace

PELZO_REGISTER(SpriteFlight);

void SpriteFlight::Describe(Description<SpriteFlight>& d) {
  d.Field("fadeOutStartTime", &SpriteFlight::fadeOutStartTime)
      .Field("fadeOutColor", &SpriteFlight::fadeOutColor)
      .Field("scaleUpSize", &SpriteFlight::scaleUpSize)
      .Field("scaleUpDuration", &SpriteFlight::scaleUpDuration)
      .Field("scaleDownSize", &SpriteFlight::scaleDownSize)
      .Field("scaleDownDuration", &SpriteFlight::scaleDownDuration);
}

void SpriteFlight::WakeStep() { copy = &Object::Create("BankingAnimationSprite", &Owner()).Add<SpriteRenderer>(); }

void SpriteFlight::SetupSprite(const SpriteRenderer& source, Vec3 worldDestination) {
  const Transform& from = source.Owner().GetTransform();
  const Transform& own = Owner().GetTransform();
  start = own.ToLocal(from.WorldPosition());
  destination = own.ToLocal(worldDestination);
  startScale = from.WorldScale() / own.WorldScale();
  startColor = source.color;
  copy->Owner().GetTransform().SetWorldAngle(from.WorldAngle());
  copy->sprite = source.sprite;
  Pose(0);
}

void SpriteFlight::Perform() {
  if (!copy->sprite) return Finish();
  FinishAtEndStateAfter(Tween(Duration(), [this](float t) { Pose(t * Duration()); }));
}

void SpriteFlight::Pose(float seconds) const {
  Transform& pose = copy->Owner().GetTransform();
  pose.position = Vec3(Lerp(start, destination, ShareOf(seconds, Duration())), 0);
  const Vec3 swollen = Lerp(Vec3(1), scaleUpSize, ShareOf(seconds, scaleUpDuration));
  // With the defaults, at 2/3 s the swell is complete at 1.25 and the shrink half done, so the
  // scale is 0.875 of the start.
  pose.scale = startScale * Lerp(swollen, scaleDownSize, ShareOf(seconds - scaleUpDuration, scaleDownDuration));
  // Before the fade begins the share is negative and clamps to 0, which keeps the start colour.
  copy->color = Blend(startColor, fadeOutColor, ShareOf(seconds - fadeOutStartTime, Duration() - fadeOutStartTime));
}

}  // namespace Pelzo::Games
