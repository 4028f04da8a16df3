#pragma once

#include "bonuses/shared/PressToStartController.h"
#include "engine/flow/controls/DashButtonController.h"
#include "runtime/pointer/PointerTargets.h"

namespace Pelzo::Games {

/// In every state but `NA` the dash's button is held.
enum class TorvaneButtonStates { NA, SpinEnabled, SpinDisabled, FastForwardEnabled, FastForwardDisabled };

/// Starts and hurries the chase: by the dash's button, by a tap on its own object, or at the start by waiting.
class TorvaneSpinButton : public Component, public IClickTarget {
 public:
  static void Describe(Description<TorvaneSpinButton>& d);

  /// With the state before and the new one.
  Event<TorvaneButtonStates, TorvaneButtonStates> buttonStateChanged;
  Event<TorvaneButtonStates> buttonPressed;

  /// While it is switched off, it only lets go of the dash.
  void SetButtonState(TorvaneButtonStates state);
  void PointerClicked(const PointerState&) override;

 protected:
  void WakeStep() override;
  void DisableStep() override { SetButtonState(TorvaneButtonStates::NA); }

 private:
  bool TakesPresses() const;
  void DressDashButton() const;
  void InvokeButtonPressed() { buttonPressed(TorvaneButtonStates(buttonState)); }

  Ref<TexturedDashButtonController> dashButtonReference;
  float autoStartTime = PressToStartController::AutoStartTime;

  TorvaneButtonStates buttonState = TorvaneButtonStates::NA;
};

}  // namespace Pelzo::Games
