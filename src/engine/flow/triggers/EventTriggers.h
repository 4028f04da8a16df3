#pragma once

#include "engine/flow/contract/DelayObject.h"
#include "engine/flow/data/IDataForwarder.h"
#include "engine/slot/game/ReelController.h"

namespace Pelzo::Games {

/// Performs a step when a popup of the lobby opens over the game.
class PopupOpenedDelayController : public Component {
 public:
  static void Describe(Description<PopupOpenedDelayController>& d);

 protected:
  void WakeStep() override;

 private:
  void PopupOpenedHandler();
  void PopupQueueFinishedHandler() { canExecuteDelay = true; }

  DelayObject popupDelay;
  /// Once for each run of the popups' queue.
  bool firstPopupOnly = true;

  bool canExecuteDelay = true;
};

/// Runs a step from when all reels have started until all have stopped.
class ReelSpinStartDelayController : public Component {
 public:
  static void Describe(Description<ReelSpinStartDelayController>& d);

 protected:
  void StartStep() override;

 private:
  Ref<ReelController> reelController;
  DelayObject delay;
};

/// Runs a step while it is enabled.
class ObjectActivatedControlledDelay : public Component {
 public:
  static void Describe(Description<ObjectActivatedControlledDelay>& d);

 protected:
  void EnableStep() override { delayControllerToActivate.Perform(); }
  void DisableStep() override { delayControllerToActivate.Interrupt(false); }

 private:
  DelayObject delayControllerToActivate;
};

/// Performs a step after every message that a forwarding manager, which lists it, has handed out.
class AllDataForwardedDelayController : public Component, public IAllDataForwardedListener {
 public:
  static void Describe(Description<AllDataForwardedDelayController>& d);

  void AllDataForwarded(const std::string&) override { onAllDataForwarded.Perform(); }

 private:
  DelayObject onAllDataForwarded;
};

}  // namespace Pelzo::Games
