#pragma once

#include "engine/flow/contract/FlowStep.h"
#include "engine/slot/idle/IdleSignals.h"

namespace Pelzo::Games {

/// Plays steps one after another, round and round, while the game is idle: those of `idleDelays`, or without any the
/// interruptible flow and then the other. As a step it declares the game idle, until it is cleaned up.
class IdleController : public InstantStep, public ICleanup {
 public:
  struct IdleDelay {
    static void Describe(Description<IdleDelay>& d);

    DelayObject delayElementComponent;
    bool interruptible = false;
  };

  static void Describe(Description<IdleController>& d);

  void Cleanup() override { ExitIdle(); }
  void EnterIdle() { idling = true; }
  void ExitIdle();

 protected:
  void WakeStep() override;
  void EnableStep() override;
  void DisableStep() override;
  void Act() override { EnterIdle(); }

  // A subclass may set these before the base wakes.
  Ref<IReelContainer> reelContainer;
  Ref<GameRulesController> gameRulesController;
  ConditionObject conditionComponent;

 private:
  bool MayBegin() const { return idling && conditionComponent.Passes(); }
  void Play(const DelayObject& step);
  Routine MonitorIdleSequence();
  Routine MonitorIdleSequenceList();

  DelayObject interruptibleIdleComponent;
  DelayObject uninterruptibleIdleComponent;
  std::vector<IdleDelay> idleDelays;

  RoutineHandle monitor;
  int performance = 0;
  bool stepPlaying = false;
  bool idling = false;
  bool idleInterrupted = false;
};

}  // namespace Pelzo::Games
