#pragma once

#include "engine/flow/contract/DelayObject.h"
#include "engine/flow/contract/FlowStep.h"
#include "engine/flow/controls/DashButtonController.h"

namespace Pelzo::Games {

/// Lets the player skip a step around a pick screen with a button of the dash. One skip carries on through all such
/// steps, up to one with `resetSlammed`.
class BonusPickScreenSlammableDelay : public FlowStep {
 public:
  static void Describe(Description<BonusPickScreenSlammableDelay>& d);

 protected:
  void Perform() override;
  void Interrupt() override;
  void DisableStep() override;
  virtual void Slam();

 private:
  void WindUp();
  void ReleaseButton();

  DelayObject delay;
  Ref<TexturedDashButtonController> slamButton;
  bool resetSlammed = false;
  /// Keeps the button after the step, as for the next one.
  bool maintainControl = false;
  bool releaseWhenDisabled = false;
  bool disableOnRelease = false;
  /// The skin that the button is left with.
  ButtonSkinsComponent releaseMediaComponents;
  std::vector<Ref<ICleanup>> slamCleanup;

  bool controlsButton = false;
};

}  // namespace Pelzo::Games
