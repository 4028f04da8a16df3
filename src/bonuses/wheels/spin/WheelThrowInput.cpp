#include "bonuses/wheels/spin/WheelThrowInput.h"

#include <numeric>

#include "runtime/core/Clock.h"
#include "runtime/core/Random.h"
#include "runtime/pointer/Pointer.h"

namespace Pelzo::Games {

WheelThrowInput::Release WheelThrowInput::JudgeRelease() const {
  if (std::abs(rotationSpeed) >= LeastThrowSpeed) return Release::Throw;
  return DistanceFromRest() < 1 ? Release::Tap : Release::SpringBack;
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

  lastSteps.push_back(step);
  if (lastSteps.size() > NUM_ROTATION_ANGLE_AVG_DATA_POINTS) lastSteps.pop_front();
  // A short drag is averaged over the full count too, so that a twitch does not throw.
  const float sum = std::accumulate(lastSteps.begin(), lastSteps.end(), 0.f);
  rotationSpeed = sum / NUM_ROTATION_ANGLE_AVG_DATA_POINTS / Clock::FixedStepLength;
  return rotating = true;
}

void WheelThrowInput::ThrowAtRandom() {
  rotationSpeed = static_cast<float>(Random::Instance().Integer(180, 360));
  rotating = true;
}

bool WheelThrowInput::KeepTurning() {
  if (rotating) TurnTo(angle + rotationSpeed * Clock::FixedStepLength);
  return rotating;
}

bool WheelThrowInput::SpringBack() {
  TurnTo(std::lerp(angle, angle > WHEEL_DEGREES / 2 ? WHEEL_DEGREES : 0, 0.15f));
  return DistanceFromRest() <= 0.05f;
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
