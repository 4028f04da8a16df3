#pragma once

#include <deque>
#include <optional>

#include "bonuses/wheels/spin/WheelRotation.h"
#include "runtime/drawing/Camera.h"

namespace Pelzo::Games {

/// The feel of a wheel under the finger: it follows, gathers speed, keeps turning, or springs back. The component that
/// holds it knows which of these is due, and calls that once in each fixed step.
class WheelThrowInput {
 public:
  enum class Release { Tap, SpringBack, Swipe, Throw };

  static constexpr std::size_t NUM_ROTATION_ANGLE_AVG_DATA_POINTS = 12;
  /// The slowest release that throws, in degrees a second.
  static constexpr float LeastThrowSpeed = 100;
  /// The slowest finger, in points a second, that means to throw even where it hardly turned the wheel, as on a way out
  /// from the middle.
  static constexpr float LeastSwipeSpeed = 200;

  /// An object that turns with the finger, or with a sign of -1 against it. It rests as it stands now.
  void AddPivot(Object& pivot, float sign = 1) { pivots.push_back({&pivot, sign, WheelAngleOf(pivot)}); }

  /// From the rest, 0 up to 360.
  float Angle() const { return angle; }
  WheelThrow Throw() const { return {rotationSpeed}; }
  /// What letting go now would mean.
  Release JudgeRelease() const;

  /// Also takes hold of a wheel that is still on its way back.
  void Grab();
  /// Turns after the primary pointer, if that is within the camera. It says whether there was a sample.
  bool FollowPointer(const Camera& camera, const Object& centre);
  /// The same for a direction from the centre. The first after a grab only marks the start.
  bool Follow(Vec2 toFinger);
  /// Takes a speed of its own choice, as for a tap.
  void ThrowAtRandom(WheelRotation rotation = WheelRotation::Clockwise);
  /// Turns on at its speed, if it was moved or thrown and has not been stopped since. It says whether it did.
  bool KeepTurning();
  void StopTurning() { rotating = false; }
  /// Comes nearer to the rest, and says whether it is there.
  bool SpringBack();
  void Reset();

 private:
  struct Pivot {
    Ref<Object> object;
    float sign;
    float rest;
  };

  struct Step {
    float degrees;
    float points;
  };

  void TurnTo(float newAngle);
  /// Over the full count of steps even after a short drag, so that a twitch does not throw.
  float SpeedOf(float Step::*part) const;
  float DistanceFrom(float other) const { return std::abs(std::remainder(angle - other, WHEEL_DEGREES)); }

  std::vector<Pivot> pivots;
  std::deque<Step> lastSteps;
  std::optional<Vec2> toFingerLastFrame;
  float angle = 0;
  float grabbedAt = 0;
  float rotationSpeed = 0;
  bool rotating = false;
};

}  // namespace Pelzo::Games
