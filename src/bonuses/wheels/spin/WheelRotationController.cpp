#include "bonuses/wheels/spin/WheelRotationController.h"

#include "runtime/core/Clock.h"

namespace Pelzo::Games {

PELZO_REGISTER(WheelRotationController);

void WheelRotationController::Describe(Description<WheelRotationController>& d) {
  d.Field("wheelCenter", &WheelRotationController::wheelCenter, Required)
      .Field("wheelPointer", &WheelRotationController::wheelPointer)
      .Field("wheelSpinInfo", &WheelRotationController::wheelSpinInfo, Required)
      .Field("numberOfWheelSegments", &WheelRotationController::numberOfWheelSegments);
}

void WheelRotationController::Spin(int stopIndex, float initialSpeed, WheelRotation rotation, bool enableCreep) {
  SpinTo(stopIndex < 0 ? std::nullopt : std::optional(StopAngleOf(stopIndex)), initialSpeed, rotation, enableCreep);
}

void WheelRotationController::SpinTo(std::optional<float> endAngle, float initialSpeed, WheelRotation rotation,
                                     bool enableCreep) {
  if (wheelPointer) {
    wheelPointer->AllowPointerFlick = true;
    wheelPointer->UpdatePointerDirection(rotation, initialSpeed);
  }
  plan = {wheelSpinInfo->SetupData(rotation, enableCreep, SegmentDegrees()), WheelAngleOf(*wheelCenter), initialSpeed};
  if (endAngle) plan.AimAt(*endAngle);
  previousWheelAngle = 0;
}

void WheelRotationController::Slam(bool fireWheelSpinComplete) {
  if (!IsSpinning()) return;
  plan.Finish();
  Rest(fireWheelSpinComplete);
}

void WheelRotationController::FixedStep() {
  if (!IsSpinning()) return;
  const double angle = plan.Advance(Time().Delta());
  // The angle wraps when a state begins, so that the first sample of each is a jolt to the pointer.
  const double speed = std::abs(angle - std::exchange(previousWheelAngle, angle)) / Time().Delta();
  if (wheelPointer) wheelPointer->UpdatePointerLimits(static_cast<float>(speed));
  SetWheelAngle(*wheelCenter, angle);
  if (!IsSpinning()) Rest(true);
}

/// Frames and fixed steps do not keep time with each other, and a wheel that moved only with the latter would judder.
void WheelRotationController::FrameStep() {
  if (IsSpinning()) SetWheelAngle(*wheelCenter, plan.Angle(Time().SinceFixedStep()));
}

void WheelRotationController::Rest(bool fireWheelSpinComplete) {
  SetWheelAngle(*wheelCenter, plan.Angle());
  if (wheelPointer) wheelPointer->AllowPegColliders(false);
  if (fireWheelSpinComplete) WheelSpinComplete();
}

void WheelRotationController::LoadAudio() {
  if (wheelPointer) wheelPointer->LoadAudio();
}

void WheelRotationController::UnloadAudio() {
  if (wheelPointer) wheelPointer->UnloadAudio();
}

}  // namespace Pelzo::Games
