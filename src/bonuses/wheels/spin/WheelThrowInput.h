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
  enum class Release { Tap, SpringBack, Throw };

  static constexpr std::size_t NUM_ROTATION_ANGLE_AVG_DATA_POINTS = 12;
  /// The slowest release that throws, in degrees a second.
  static constexpr float LeastThrowSpeed = 100;

  /// An object that turns with the finger, or with a sign of -1 against it. It rests as it stands now.
  void AddPivot(Object& pivot, float sign = 1) { pivots.push_back({&pivot, sign, WheelAngleOf(pivot)}); }

  /// From the rest, 0 up to 360.
  float Angle() const { return angle; }
  WheelThrow Throw() const { return {rotationSpeed}; }
  /// What letting go now would mean.
  Release JudgeRelease() const;

  void Grab() { toFingerLastFrame.reset(); }
  /// Turns after the primary pointer, if that is within the camera. It says whether there was a sample.
  bool FollowPointer(const Camera& camera, const Object& centre);
  /// The same for a direction from the centre. The first after a grab only marks the start.
  bool Follow(Vec2 toFinger);
  /// Takes a clockwise speed, as for a tap.
  void ThrowAtRandom();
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

  void TurnTo(float newAngle);
  float DistanceFromRest() const { return std::min(angle, WHEEL_DEGREES - angle); }

  std::vector<Pivot> pivots;
  std::deque<float> lastSteps;
  std::optional<Vec2> toFingerLastFrame;
  float angle = 0;
  float rotationSpeed = 0;
  bool rotating = false;
};

}  // namespace Pelzo::Games
