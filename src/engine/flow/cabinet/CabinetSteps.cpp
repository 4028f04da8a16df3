// The steps that make one call to the cabinet or the host. Only content names them.

#include "engine/flow/contract/FlowStep.h"
#include "engine/flow/controls/DashButtonController.h"
#include "integration/ICabinetManager.h"
#include "integration/ICasinoManager.h"

namespace Pelzo::Games {

class DelayedClearWinMeter : public InstantStep {
  void Act() override { Instance<ICabinetManager>().ClearWinMeter(); }
};

class DelayedDisableNonSpinButtons : public InstantStep {
  void Act() override { Instance<ICabinetManager>().DisableNonSpinButtons(); }
};

/// Enables or disables the dash, and then performs a step that it does not wait for.
class DelayedEnableDash : public InstantStep {
 public:
  static void Describe(Description<DelayedEnableDash>& d) {
    d.Field("enableDash", &DelayedEnableDash::enableDash)
        .Field("disableNonSpinButtonsDelay", &DelayedEnableDash::disableNonSpinButtonsDelay);
  }

 private:
  void Act() override {
    if (enableDash) {
      Instance<ICabinetManager>().EnableDash();
    } else {
      Instance<ICabinetManager>().DisableDash();
    }
    disableNonSpinButtonsDelay.Perform();
  }

  bool enableDash = true;
  DelayObject disableNonSpinButtonsDelay;
};

class DelayedEnableRollup : public InstantStep {
 public:
  static void Describe(Description<DelayedEnableRollup>& d) {
    d.Field("enableRollup", &DelayedEnableRollup::enableRollup);
  }

 private:
  void Act() override { Instance<ICabinetManager>().SetRollupEnabled(enableRollup); }

  bool enableRollup = true;
};

/// Either way it overrides the player's choice, which it never gives back.
class DelayedEnableAutoPlay : public InstantStep {
 public:
  static void Describe(Description<DelayedEnableAutoPlay>& d) {
    d.Field("enableAutoPlay", &DelayedEnableAutoPlay::enableAutoPlay);
  }

 private:
  void Act() override { Instance<ICabinetManager>().SetGameControlledAutoPlay(enableAutoPlay); }

  bool enableAutoPlay = true;
};

class DelayedEnablePopups : public InstantStep {
 public:
  static void Describe(Description<DelayedEnablePopups>& d) {
    d.Field("enablePopups", &DelayedEnablePopups::enablePopups);
  }

 private:
  void Act() override { Instance<ICasinoManager>().AllowPopups(enablePopups); }

  bool enablePopups = false;
};

class DelayedDashTransition : public InstantStep {
 public:
  static void Describe(Description<DelayedDashTransition>& d) {
    d.Field("transitioning", &DelayedDashTransition::transitioning);
  }

 private:
  void Act() override { Instance<ICabinetManager>().SetTransitioning(transitioning); }

  bool transitioning = true;
};

/// Puts a controller's skin on its button of the dash, until it is cleaned up.
class DelayedSkinButton : public InstantStep, public ICleanup {
 public:
  static void Describe(Description<DelayedSkinButton>& d) {
    d.Field("texturedDashButtonController", &DelayedSkinButton::controller, Required);
  }

  void Cleanup() override { controller->ReskinButton({}); }

 private:
  void Act() override { controller->ReskinButton(); }

  Ref<TexturedDashButtonController> controller;
};

PELZO_REGISTER(DelayedClearWinMeter);
PELZO_REGISTER(DelayedDisableNonSpinButtons);
PELZO_REGISTER(DelayedEnableDash);
PELZO_REGISTER(DelayedEnableRollup);
PELZO_REGISTER(DelayedEnableAutoPlay);
PELZO_REGISTER(DelayedEnablePopups);
PELZO_REGISTER(DelayedDashTransition);
PELZO_REGISTER(DelayedSkinButton);

}  // namespace Pelzo::Games
