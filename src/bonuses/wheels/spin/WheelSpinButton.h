#pragma once

#include "bonuses/wheels/spin/SpinButtonBase.h"
#include "bonuses/wheels/spin/WheelPointerController.h"

namespace Pelzo::Games {

/// Throws a wheel with a pointer. The dummy may be the very wheel that spins.
class WheelSpinButton : public SpinButtonBase {
 public:
  static void Describe(Description<WheelSpinButton>& d);

  Event<> WheelGrabbedEvent;
  /// Let go too slowly to throw.
  Event<> WheelReleasedEvent;
  Event<> ButtonSlammedEvent;

  /// A press of the dash, which throws only a wheel at rest.
  void OnSpinButtonPressed();
  /// From now on a touch slams.
  void HandleServerResponseReceived();
  void StopFixedStepAfterSpin() { dummy.StopTurning(); }

 protected:
  void WakeStep() override;
  void OnWheelGrabbed() override;
  void OnWheelLetGo() override { WheelReleasedEvent(); }
  void OnWheelTurned(float angleBefore) override;
  void ResetDummyWheelRotation() override;

 private:
  Ref<Object> dummyWheelPivot;
  Ref<WheelPointerController> wheelPointer;

  bool wheelSlammable = false;
};

}  // namespace Pelzo::Games
