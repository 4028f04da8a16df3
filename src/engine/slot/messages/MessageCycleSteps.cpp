// The steps that steer a cycle of attract messages. Only content names them.

#include "engine/flow/contract/FlowStep.h"
#include "engine/slot/messages/IMessageCycleManager.h"

namespace Pelzo::Games {

class DelayedChangeMessageCycleIndex : public InstantStep {
 public:
  static void Describe(Description<DelayedChangeMessageCycleIndex>& d) {
    using Self = DelayedChangeMessageCycleIndex;
    d.Field("messageCycleManager", &Self::messageCycleManager, Required)
        .Field("newIndex", &Self::newIndex)
        .Field("cycleImmediately", &Self::cycleImmediately)
        .Field("snap", &Self::snap);
  }

 private:
  void Act() override { messageCycleManager->SetNextMessage(newIndex, cycleImmediately, snap); }

  Ref<IMessageCycleManager> messageCycleManager;
  int newIndex = 0;
  bool cycleImmediately = false;
  bool snap = false;
};

/// Swaps a message in until it is cleaned up. Performed again meanwhile, it snaps that swap to its end.
class DelayedChangeMessageCycleDisplay : public InstantStep, public ICleanup {
 public:
  static void Describe(Description<DelayedChangeMessageCycleDisplay>& d) {
    using Self = DelayedChangeMessageCycleDisplay;
    d.Field("messageCycleManager", &Self::messageCycleManager, Required)
        .Field("message", &Self::message, Required)
        .Field("snapCurrentMessage", &Self::snapCurrentMessage);
  }

  void Cleanup() override {
    if (std::exchange(playedSwap, false)) messageCycleManager->SwapBack();
  }

 private:
  void Act() override {
    if (std::exchange(playedSwap, true)) return messageCycleManager->InterruptSwap(false);
    messageCycleManager->SwapTo(*message, snapCurrentMessage);
  }

  Ref<IMessageCycleManager> messageCycleManager;
  Ref<IMessageCycleMessage> message;
  bool snapCurrentMessage = false;
  bool playedSwap = false;
};

/// Stops the timer that runs while the game is not idle, until it is cleaned up.
class DelayedStopMessageCycleNonIdleTimer : public InstantStep, public ICleanup {
 public:
  static void Describe(Description<DelayedStopMessageCycleNonIdleTimer>& d) {
    d.Field("messageCycleManager", &DelayedStopMessageCycleNonIdleTimer::messageCycleManager);
  }

  void Cleanup() override { EnableNonIdleMonitor(true); }

 private:
  void Act() override { EnableNonIdleMonitor(false); }
  void EnableNonIdleMonitor(bool enable) {
    if (messageCycleManager) messageCycleManager->EnableNonIdleMonitor(enable);
  }

  Ref<IMessageCycleManager> messageCycleManager;
};

PELZO_REGISTER(DelayedChangeMessageCycleIndex);
PELZO_REGISTER(DelayedChangeMessageCycleDisplay);
PELZO_REGISTER(DelayedStopMessageCycleNonIdleTimer);

}  // namespace Pelzo::Games
