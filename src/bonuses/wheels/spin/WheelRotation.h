#pragma once

#include <cmath>

#include "runtime/base/Callback.h"
#include "runtime/core/Object.h"

// All angles and speeds of wheels count clockwise as the player sees them, which is against the runtime's z. Wedges are
// numbered clockwise too, from the one that stands under the pointer at rest.

namespace Pelzo::Games {

enum class WheelRotation { Clockwise, CounterClockwise };

inline constexpr float WHEEL_DEGREES = 360;

inline float SignOf(WheelRotation rotation) { return rotation == WheelRotation::Clockwise ? 1 : -1; }

/// From 0 up to 360.
inline float WrapAngle(double degrees) {
  const auto wrapped = static_cast<float>(degrees - WHEEL_DEGREES * std::floor(degrees / WHEEL_DEGREES));
  return wrapped < WHEEL_DEGREES ? wrapped : 0;
}

/// How far the object is turned within its parent.
inline float WheelAngleOf(const Object& pivot) { return WrapAngle(-pivot.GetTransform().rotation.z); }
inline void SetWheelAngle(Object& pivot, double degrees) { pivot.GetTransform().rotation.z = -WrapAngle(degrees); }

/// How the player has set a wheel going.
struct WheelThrow {
  /// Degrees a second, negative for counter-clockwise.
  float WheelSpeed = 0;

  WheelRotation Rotation() const { return WheelSpeed < 0 ? WheelRotation::CounterClockwise : WheelRotation::Clockwise; }
};

/// Whatever reports the end of a spin.
class IWheel {
 public:
  virtual ~IWheel() = default;

  Event<> WheelSpinComplete;
};

}  // namespace Pelzo::Games
