/*
 * Moves a pointer as a damped spring that pegs push aside. A fixed step works out the speed and
 * the angle, applies the limits, lets the pegs have the last word and then turns the object.
 * Forces change only the speed, so they show at the next step.
 */
#include "bonuses/wheels/spin/PointerHinge.h"

#include <numeric>

#include "runtime/core/Clock.h"

namespace Pelzo::Games {

PELZO_REGISTER(PointerHinge);

void PointerHinge::Describe(Description<PointerHinge>& d) {
  d.Field("length", &PointerHinge::length)
      .Field("spring", &PointerHinge::spring)
      .Field("damper", &PointerHinge::damper);
}

void PointerHinge::AddForce(Vec2 force) {
  const float pointing = glm::radians(GetTransform().WorldAngle());
  speed -= glm::dot(force, Vec2(std::cos(pointing), std::sin(pointing)));
}

void PointerHinge::FixedStep() {
  const float before = angle;
  // The new speed is used for the angle in the same step, which keeps a spring steadier than the
  // old speed would. From angle 10 at rest, with spring 100 and a step of 0.02, the speed becomes
  // -20 and the angle 9.6.
  speed -= (spring * angle + damper * speed) * Time().Delta();
  angle += speed * Time().Delta();
  if (useLimits) Confine(limits.min, limits.max);
  YieldToPegs(before);
  SetWheelAngle(Owner(), angle);
}

void PointerHinge::DisableStep() {
  angle = speed = 0;
  touching = nullptr;
  SetWheelAngle(Owner(), 0);
}

std::optional<PointerHinge::Limits> PointerHinge::ShadowOf(const CircleCollider& peg) const {
  const Vec3 inParent = Owner().Parent()->GetTransform().ToLocal(peg.GetTransform().WorldPosition());
  const Vec2 place = inParent - GetTransform().position;
  const float distance = glm::length(place);
  // Besides pegs out of reach, this turns away a peg that covers the hinge, so the divisions and
  // the arcsine below stay in range.
  if (distance >= length + peg.radius || distance <= peg.radius) return std::nullopt;

  // A peg that lies farther out than the tip touches it with its flank, and less and less of it.
  const float flank = (length * length + distance * distance - peg.radius * peg.radius) / (2 * length * distance);
  // With length 5 and radius 3, a peg at distance 5 is met by the flank, and half the shadow is
  // asin(3/5), about 36.9 degrees. At distance 7 the tip meets it, and acos(65/70) gives about
  // 21.8.
  const bool byTheTip = distance * distance > length * length + peg.radius * peg.radius;
  const float half = glm::degrees(byTheTip ? std::acos(std::min(flank, 1.f)) : std::asin(peg.radius / distance));
  // Angle 0 points straight down, and a peg to the left has a positive bearing.
  const float bearing = glm::degrees(std::atan2(-place.x, -place.y));
  return Limits{bearing - half, bearing + half};
}

/// The pointer stays on the side from which it met a peg, until that has passed out of its reach.
void PointerHinge::YieldToPegs(float angleBefore) {
  for (const Ref<CircleCollider>& peg : pegs) {
    const std::optional<Limits> shadow = peg && peg->IsActiveAndEnabled() ? ShadowOf(*peg) : std::nullopt;
    if (!shadow) {
      if (peg == touching) touching = nullptr;
      continue;
    }
    if (peg != touching) {
      // Looks at the whole sweep of the step, so a fast pointer cannot jump over a peg. With a
      // shadow from 10 to 14, a move from 8 to 16 counts as a hit, and since 8 lies below the
      // middle, the pointer is held at 10.
      if (std::max(angle, angleBefore) < shadow->min || std::min(angle, angleBefore) > shadow->max) continue;
      touching = peg;
      isAboveTouching = angleBefore > std::midpoint(shadow->min, shadow->max);
      CollisionEnteredEvent();
    }
    isAboveTouching ? Confine(shadow->max, HUGE_VALF) : Confine(-HUGE_VALF, shadow->min);
  }
}

void PointerHinge::Confine(float min, float max) {
  if (angle >= min && angle <= max) return;
  angle = std::clamp(angle, min, max);
  speed = 0;
}

}  // namespace Pelzo::Games
