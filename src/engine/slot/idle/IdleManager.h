#pragma once

#include "engine/flow/contract/DelayObject.h"
#include "engine/slot/idle/IdleSignals.h"

namespace Pelzo::Games {

/// Runs several steps side by side while the game is idle.
///
///     IdleManager: { reelContainer: Window, idleDelays: [{ delay: Shimmer, interruptible: true }] }
class IdleManager : public Component {
 public:
  struct IdleDelay {
    static void Describe(Description<IdleDelay>& d);

    DelayObject delay;
    ConditionObject condition;
    bool loop = true;
    /// Otherwise it runs to its end when the player acts.
    bool interruptible = false;

    /// It was started in this idle time, and may have finished by itself since.
    bool playing = false;
    /// A step that is performed while it runs tells both callers, of which only the last may start it again.
    int performance = 0;
  };

  static void Describe(Description<IdleManager>& d);

  // Every manager raises these two.
  static Event<>& IdleEntered();
  static Event<>& IdleExited();

  void EnterIdle();
  void ExitIdle();

 protected:
  void WakeStep() override;
  void EnableStep() override;
  void DisableStep() override { ExitIdle(); }

 private:
  void PerformDelays();
  void InterruptDelays();
  void PerformDelay(IdleDelay& idle, bool loop);
  void OnDelayFinished(IdleDelay& idle, int performance);
  void OnConditionChanged(IdleDelay& idle, bool passes);
  void OnIdleConditionChanged(bool passes);

  Ref<IReelContainer> reelContainer;
  Ref<GameRulesController> gameRulesController;
  ConditionObject idleCondition;
  std::vector<IdleDelay> idleDelays;

  Subscriptions toConditions;
  const IdleDelay* starting = nullptr;
  bool idling = false;
};

}  // namespace Pelzo::Games
