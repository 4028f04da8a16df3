#include "bonuses/wheels/spin/WheelPointerController.h"

#include "runtime/core/Clock.h"

namespace Pelzo::Games {

PELZO_REGISTER(WheelPointerController);

void WheelPointerController::ForceLevels::Describe(Description<ForceLevels>& d) {
  d.Field("speedLimit", &ForceLevels::speedLimit)
      .Field("timeFlickLimit", &ForceLevels::timeFlickLimit)
      .Field("timeClickLimit", &ForceLevels::timeClickLimit)
      .Field("forceToApply", &ForceLevels::forceToApply);
}

void WheelPointerController::Describe(Description<WheelPointerController>& d) {
  d.Field("doNotUse", &WheelPointerController::doNotUse)
      .Field("wheelPointers", &WheelPointerController::wheelPointers)
      .Field("pegColliders", &WheelPointerController::pegColliders)
      .Field("forceLevels", &WheelPointerController::forceLevels)
      .Field("pointerClickAudio", &WheelPointerController::pointerClickAudio);
}

void WheelPointerController::WakeStep() {
  if (doNotUse && std::ranges::count(wheelPointers, doNotUse) == 0) wheelPointers.push_back(doNotUse);
  for (const auto& pointer : wheelPointers) {
    pointer->pegs = pegColliders;
    pointer->CollisionEnteredEvent += {this, &WheelPointerController::PlayPointerSound};
  }
}

void WheelPointerController::UpdatePointerDirection(WheelRotation rotation, float wheelSpeed) {
  if (std::exchange(currentRotation, rotation) != rotation) {
    const auto window =
        rotation == WheelRotation::Clockwise ? PointerHinge::Limits{-90, 0} : PointerHinge::Limits{0, 90};
    for (const auto& pointer : wheelPointers) pointer->limits = window;
  }
  UpdatePointerLimits(wheelSpeed);
}

void WheelPointerController::UpdatePointerLimits(float wheelSpeed) {
  sinceFlick += Time().Delta();
  sinceClick += Time().Delta();
  const float speed = std::abs(wheelSpeed);
  AllowPegColliders(speed < SlowSpeed);

  const auto level = std::ranges::find_if(forceLevels, [&](const ForceLevels& l) { return speed > l.speedLimit; });
  if (level == forceLevels.end() || !AllowPointerFlick) return;
  if (sinceFlick >= level->timeFlickLimit) {
    sinceFlick = 0;
    for (const auto& pointer : wheelPointers) pointer->AddForce({SignOf(currentRotation) * level->forceToApply, 0});
  }
  if (sinceClick >= level->timeClickLimit) {
    sinceClick = 0;
    PlayPointerSound();
  }
}

void WheelPointerController::AllowPegColliders(bool toggle) {
  for (const auto& pointer : wheelPointers) pointer->useLimits = !toggle;
  if (toggle) sinceFlick = sinceClick = 0;
  for (const auto& peg : pegColliders) peg->SetEnabled(toggle);
}

}  // namespace Pelzo::Games
