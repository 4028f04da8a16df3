#pragma once

#include "bonuses/wheels/spin/SpinButtonBase.h"
#include "bonuses/zorb/ZorbNagController.h"
#include "bonuses/zorb/wheel/ZorbWheelRing.h"
#include "engine/flow/controls/DashControlLease.h"

namespace Pelzo::Games {

/// Throws a dummy of three rings, of which the middle one turns against the others. It holds the dash's button itself.
class ZorbSpinButton : public SpinButtonBase, public IZorbAudioUser {
 public:
  static void Describe(Description<ZorbSpinButton>& d);

  void ActivateSpinButton() override;
  void DeactivateSpinButton() override;
  /// It cannot be pressed on the way into its scene.
  void OnTransitionStart() { EnableInput(false); }
  void OnTransitionStop() { EnableInput(armed); }

  void OnButtonPressed() override;

 protected:
  void WakeStep() override;
  void FixedStep() override;
  void OnWheelGrabbed() override;
  void OnWheelLetGo() override;

 private:
  void EnableInput(bool enable);

  PerRing<Ref<Object>> dummyWheelPivots;
  /// Its segments chime under the finger.
  Ref<ZorbWheelRing> outerRing;
  Ref<ZorbNagController> nagController;
  DashControlLease dashButton;
};

}  // namespace Pelzo::Games
