#pragma once

#include "engine/flow/controls/DashControlLease.h"
#include "engine/flow/controls/GameButtonLease.h"
#include "engine/flow/skipping/SlammableDelayController.h"

namespace Pelzo::Games {

/// A chain that is slammed by a game's button or, without one, by a button that it borrows from the dash while it runs.
class ButtonSlammableDelayController : public SlammableDelayController {
 public:
  static void Describe(Description<ButtonSlammableDelayController>& d);

  /// Enables the button of a running chain that began with it disabled.
  void EnableSlam();
  /// Unlike any other step, it tells its caller even when asked not to.
  void InterruptReset(bool) override { SlammableDelayController::InterruptReset(true); }

 protected:
  void Perform() override;
  void Interrupt() override;

  bool SlamEnabled() const { return slamEnabled; }
  void SetButtonEnabled(bool enabled);
  /// Just before the button is given back: enables or disables it as it was when the chain began.
  virtual void ResetButtonEnabled();

 private:
  void EnableSlamButton();
  void ClearSlamButton();

  DashControlLease control;
  GameButtonLease customButton;
  bool enableButtonOnDelayStart = true;
  /// For so many seconds a press is taken for one that was meant for what came before.
  float guardTime = 0;
  bool resetButtonEnabledOnInterrupt = true;
  bool clearGraphicOnRelease = true;
  ButtonSkinsComponent fastForwardMediaComponents;

  bool slamButtonSetup = false;
  bool slamEnabled = false;
};

}  // namespace Pelzo::Games
