/*
 * Works out an object's place by walking up its parents at each call, with nothing cached.
 * LocalMatrix is the basis: WorldMatrix chains it, and ToLocal inverts the result. The setters go
 * the other way, turning a world value into the parent's space before they store it.
 */
#include "runtime/core/Transform.h"

#define GLM_ENABLE_EXPERIMENTAL
#include <cmath>
#include <glm/gtx/euler_angles.hpp>

#include "runtime/core/Object.h"
#include "runtime/core/UiRect.h"

namespace Pelzo {

// The owner is a reference and stays bound to its own object.
void Transform::CopyFrom(const Transform& other) {
  position = other.position;
  rotation = other.rotation;
  scale = other.scale;
}

Matrix Transform::LocalMatrix() const {
  const Vec3 radians = glm::radians(rotation);
  Matrix matrix(1);
  if (radians.x != 0 || radians.y != 0) {
    matrix = glm::eulerAngleYXZ(radians.y, radians.x, radians.z);
  } else if (radians.z != 0) {
    matrix = glm::eulerAngleZ(radians.z);
  }
  // Scaling the columns makes the scale act before the rotation, along the object's own axes.
  matrix[0] *= scale.x;
  matrix[1] *= scale.y;
  matrix[2] *= scale.z;
  matrix[3] = Vec4(position + AnchorPoint(), 1);
  return matrix;
}

Matrix Transform::WorldMatrix() const {
  const Object* parent = owner.Parent();
  return parent ? parent->GetTransform().WorldMatrix() * LocalMatrix() : LocalMatrix();
}

void Transform::SetWorldPosition(Vec3 point) {
  const Object* parent = owner.Parent();
  // LocalMatrix adds the anchor point, so it comes off here: 100 in the parent's space with an
  // anchor at 60 stores 40.
  position = (parent ? parent->GetTransform().ToLocal(point) : point) - AnchorPoint();
}

Vec3 Transform::WorldScale() const {
  const Object* parent = owner.Parent();
  return parent ? parent->GetTransform().WorldScale() * scale : scale;
}

float Transform::WorldAngle() const {
  const Vec4 right = WorldMatrix()[0];
  // atan2 gives -180 to 180. Adding 360 before the remainder turns -90 into 270 and leaves 90 as
  // 90.
  return std::fmod(glm::degrees(std::atan2(right.y, right.x)) + 360, 360.f);
}

void Transform::SetWorldAngle(float degrees) {
  const float radians = glm::radians(degrees);
  Vec3 right(std::cos(radians), std::sin(radians), 0);
  if (const Object* parent = owner.Parent()) {
    const Transform& around = parent->GetTransform();
    // ToLocal expects a point, so the direction is set off from the parent's origin, which ToLocal
    // subtracts again.
    right = around.ToLocal(around.WorldPosition() + right);
  }
  rotation.z = glm::degrees(std::atan2(right.y, right.x));
}

Vec3 Transform::ToLocal(Vec3 worldPoint) const {
  const Matrix world = WorldMatrix();
  const glm::mat3 axes(world);
  return glm::determinant(axes) == 0 ? Vec3(0) : glm::inverse(axes) * (worldPoint - Vec3(world[3]));
}

Vec3 Transform::AnchorPoint() const { return owner.GetRect() ? Vec3(owner.GetRect()->AnchorPoint(), 0) : Vec3(0); }

}  // namespace Pelzo
