#include "casino/lobby/carousel/StripMotion.h"

#include <cmath>

#include "runtime/base/Maths.h"

namespace Pelzo::Casino {
namespace {

constexpr float RestingStep = 0.001f;
/// A glide creeps on for half a second after the eye has seen it end. In units a second.
constexpr float CreepingSpeed = 30;
constexpr float UnseenOverthrow = 2;

}  // namespace

void StripMotion::SetEnds(float left, float right) {
  leftEnd = left;
  rightEnd = std::min(right, left);
}

void StripMotion::JumpTo(float travelled) {
  position = std::clamp(leftEnd - travelled, rightEnd, leftEnd);
  moving = dragged = false;
  AimAt(0);
}

void StripMotion::Settle() {
  if (dragged) return;
  AimAt(std::max(rightEnd - position, 0.f));
  moving |= target > 0;
}

void StripMotion::Brake() {
  target = value;
  if (std::abs(velocity) < CreepingSpeed && std::abs(Overthrow()) < UnseenOverthrow) JumpTo(Travelled());
}

void StripMotion::BeginDrag(float pressX, float fingerX) {
  value = pressX;
  target = fingerX;
  smoothTime = feel.DragAnimSmoothTime;
  moving = dragged = true;
}

void StripMotion::EndDrag(float fingerX) {
  dragged = false;
  smoothTime = feel.EndDragAnimSmoothTime;
  target = value + (fingerX - value) * feel.EndDragAnimStepSize;
  if (Overthrow() != 0) velocity = 0;
}

void StripMotion::GlideBy(float distance) {
  if (dragged) return;
  AimAt(0);
  GlideFurther(distance);
}

void StripMotion::GlideFurther(float distance) {
  if (dragged) return;
  target += distance;
  smoothTime = feel.PageFlipSmoothTime;
  moving = true;
}

float StripMotion::Advance(float deltaTime) {
  if (!moving || deltaTime <= 0) return 0;
  const bool goesOutward = Overthrow() != 0 && Overthrow() * lastStep >= 0;
  if (goesOutward && !dragged) target = value - Overthrow();

  const float next = SmoothDamp(value, target, velocity, smoothTime, deltaTime);
  const float step = (next - value) * (goesOutward && dragged ? feel.OverthrowFriction : 1);
  value = next;
  position += step;

  // A fling that dies before it is back inside must not leave the row there: without a last step, the end pulls it in.
  const bool rests = std::abs(step) <= RestingStep;
  lastStep = rests ? 0 : step;
  moving = dragged || !rests || std::abs(Overthrow()) >= UnseenOverthrow;
  // Left a hair past an end, it would have its next glide taken for an overthrow.
  const float lastHair = moving ? 0 : Overthrow();
  position -= lastHair;
  return step - lastHair;
}

float StripMotion::Overthrow() const { return position - std::clamp(position, rightEnd, leftEnd); }

void StripMotion::AimAt(float distance) {
  value = velocity = 0;
  target = distance;
}

}  // namespace Pelzo::Casino
