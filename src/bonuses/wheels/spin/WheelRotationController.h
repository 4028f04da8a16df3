#pragma once

#include "bonuses/wheels/spin/WheelPointerController.h"
#include "bonuses/wheels/spin/WheelSpinInfo.h"

namespace Pelzo::Games {

/// Turns a wheel's centre by a `SpinPlan`, and tells the pointer how fast.
class WheelRotationController : public Component, public IWheel {
 public:
  static constexpr int NUM_WHEEL_SEGMENTS = 16;

  static void Describe(Description<WheelRotationController>& d);

  /// Starts from where the wheel stands, and ends with that wedge under the pointer. With a negative index the wheel
  /// coasts until `UpdateSpin` names one.
  void Spin(int stopIndex, float initialSpeed, WheelRotation rotation, bool enableCreep);
  void UpdateSpin(int stopIndex) { plan.AimAt(StopAngleOf(stopIndex)); }
  /// Ends a running spin on its final angle.
  void Slam(bool fireWheelSpinComplete);

  bool IsSpinning() const { return plan.IsSpinning(); }
  bool IsTeasing() const { return plan.State() == SpinState::Creep; }
  /// For wedges of equal size.
  float StopAngleOf(int stopIndex) const { return WHEEL_DEGREES - stopIndex * SegmentDegrees(); }

  void LoadAudio();
  void UnloadAudio();

 protected:
  void FixedStep() override;
  void FrameStep() override;
  void DisableStep() override { Slam(false); }

  void SpinTo(std::optional<float> endAngle, float initialSpeed, WheelRotation rotation, bool enableCreep);

 private:
  float SegmentDegrees() const { return WHEEL_DEGREES / numberOfWheelSegments; }
  void Rest(bool fireWheelSpinComplete);

  Ref<Object> wheelCenter;
  Ref<WheelPointerController> wheelPointer;
  Ref<WheelSpinInfo> wheelSpinInfo;
  int numberOfWheelSegments = NUM_WHEEL_SEGMENTS;

  SpinPlan plan;
  double previousWheelAngle = 0;
};

}  // namespace Pelzo::Games
