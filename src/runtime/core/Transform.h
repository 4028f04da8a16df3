#pragma once

#include "runtime/base/Maths.h"

namespace Pelzo {

class Object;

/// Where an object stands within its parent. World values are worked out when asked for, so they are never stale.
class Transform {
 public:
  explicit Transform(const Object& owner) : owner(owner) {}

  /// For an object with a `UiRect`, this counts from its anchor.
  Vec3 position{0};
  /// Degrees, applied about z, then x, then y. A growing z turns counter-clockwise on the screen.
  Vec3 rotation{0};
  Vec3 scale{1};

  void CopyFrom(const Transform& other);

  Matrix LocalMatrix() const;
  Matrix WorldMatrix() const;

  Vec3 WorldPosition() const { return WorldMatrix()[3]; }
  void SetWorldPosition(Vec3 point);
  Vec3 WorldScale() const;
  /// The turn about z as it is seen on the screen, from 0 up to 360.
  float WorldAngle() const;
  void SetWorldAngle(float degrees);

  Vec3 ToWorld(Vec3 localPoint) const { return WorldMatrix() * Vec4(localPoint, 1); }
  /// Under a scale of 0 every point maps to the origin.
  Vec3 ToLocal(Vec3 worldPoint) const;

 private:
  Vec3 AnchorPoint() const;

  const Object& owner;
};

}  // namespace Pelzo
