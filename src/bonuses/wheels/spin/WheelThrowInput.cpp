#include "bonuses/wheels/spin/WheelThrowInput.h"

#include <numeric>

#include "runtime/core/Clock.h"
#include "runtime/core/Random.h"
#include "runtime/pointer/Pointer.h"

namespace Pelzo::Games {

WheelThrowInput::Release WheelThrowInput::JudgeRelease() const {
  if (std::abs(rotationSpeed) >= LeastThrowSpeed) return Release::Throw;
  if (DistanceFrom(grabbedAt) < 1) return Release::Tap;
  return SpeedOf(&Step::points) >= LeastSwipeSpeed ? Release::Swipe : Release::SpringBack;
}

void WheelThrowInput::Grab() {
  toFingerLastFrame.reset();
  lastSteps.clear();
  rotationSpeed = 0;
  rotating = false;
  grabbedAt = angle;
}

bool WheelThrowInput::FollowPointer(const Camera& camera, const Object& centre) {
  const Vec2 finger = Pointer::Instance().Position();
  return camera.PixelRect().Contains(finger) &&
         Follow(camera.ScreenToWorld(finger) - Vec2(centre.GetTransform().WorldPosition()));
}

bool WheelThrowInput::Follow(Vec2 toFinger) {
  const std::optional<Vec2> before = std::exchange(toFingerLastFrame, toFinger);
  if (!before) return false;
  const float clockwise = before->y * toFinger.x - before->x * toFinger.y;
  const float step = glm::degrees(std::atan2(clockwise, glm::dot(*before, toFinger)));
  TurnTo(angle + step);

  lastSteps.push_back({step, glm::distance(*before, toFinger)});
  if (lastSteps.size() > NUM_ROTATION_ANGLE_AVG_DATA_POINTS) lastSteps.pop_front();
  rotationSpeed = SpeedOf(&Step::degrees);
  return rotating = true;
}

float WheelThrowInput::SpeedOf(float Step::*part) const {
  const auto add = [part](float sum, const Step& step) { return sum + step.*part; };
  const float sum = std::accumulate(lastSteps.begin(), lastSteps.end(), 0.f, add);
  return sum / NUM_ROTATION_ANGLE_AVG_DATA_POINTS / Clock::FixedStepLength;
}

void WheelThrowInput::ThrowAtRandom(WheelRotation rotation) {
  rotationSpeed = SignOf(rotation) * static_cast<float>(Random::Instance().Integer(180, 360));
  rotating = true;
}

bool WheelThrowInput::KeepTurning() {
  if (rotating) TurnTo(angle + rotationSpeed * Clock::FixedStepLength);
  return rotating;
}

bool WheelThrowInput::SpringBack() {
  TurnTo(std::lerp(angle, angle > WHEEL_DEGREES / 2 ? WHEEL_DEGREES : 0, 0.15f));
  return DistanceFrom(0) <= 0.05f;
}

void WheelThrowInput::Reset() {
  rotating = false;
  rotationSpeed = 0;
  lastSteps.clear();
  TurnTo(0);
}

void WheelThrowInput::TurnTo(float newAngle) {
  angle = WrapAngle(newAngle);
  for (const Pivot& pivot : pivots) SetWheelAngle(*pivot.object, pivot.rest + pivot.sign * angle);
}

}  // namespace Pelzo::Games
