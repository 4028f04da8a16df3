#include "engine/slot/idle/IdleManager.h"

#include "engine/flow/contract/GameLoadUtility.h"
#include "runtime/core/Singleton.h"

namespace Pelzo::Games {

namespace {

struct IdleEvents : Singleton<IdleEvents> {
  Event<> entered;
  Event<> exited;
};

}  // namespace

PELZO_REGISTER(IdleManager);

void IdleManager::IdleDelay::Describe(Description<IdleDelay>& d) {
  d.Field("delay", &IdleDelay::delay)
      .Field("condition", &IdleDelay::condition)
      .Field("loop", &IdleDelay::loop)
      .Field("interruptible", &IdleDelay::interruptible);
}

void IdleManager::Describe(Description<IdleManager>& d) {
  d.Field("reelContainer", &IdleManager::reelContainer, Required)
      .Field("gameRulesController", &IdleManager::gameRulesController)
      .Field("idleCondition", &IdleManager::idleCondition)
      .Field("idleDelays", &IdleManager::idleDelays);
}

Event<>& IdleManager::IdleEntered() { return IdleEvents::Instance().entered; }

Event<>& IdleManager::IdleExited() { return IdleEvents::Instance().exited; }

void IdleManager::WakeStep() {
  FollowIdleSignals(reelContainer, gameRulesController, {this, &IdleManager::EnterIdle},
                    {this, &IdleManager::ExitIdle});
}

void IdleManager::EnableStep() {
  GameLoadUtility::RunAfterGameLoaded(whileEnabled, {this, &IdleManager::EnterIdle});
  if (idleCondition)
    whileEnabled.Add(idleCondition->ConditionChangedEvent, {this, &IdleManager::OnIdleConditionChanged});
}

void IdleManager::EnterIdle() {
  if (idling || !Owner().IsActiveInHierarchy()) return;
  idling = true;
  IdleEntered()();
  if (idleCondition.Passes()) PerformDelays();
}

void IdleManager::ExitIdle() {
  if (!std::exchange(idling, false)) return;
  if (IdleEvents* events = IdleEvents::Existing()) events->exited();
  InterruptDelays();
}

void IdleManager::PerformDelays() {
  toConditions.Clear();
  for (IdleDelay& idle : idleDelays) {
    if (idle.condition.Passes()) {
      PerformDelay(idle, idle.loop);
      idle.playing = true;
    }
    if (!idle.condition) continue;
    toConditions.Add(idle.condition->ConditionChangedEvent,
                     {this, [this, &idle](bool passes) { OnConditionChanged(idle, passes); }});
  }
}

void IdleManager::InterruptDelays() {
  toConditions.Clear();
  for (IdleDelay& idle : idleDelays) {
    if (std::exchange(idle.playing, false) && idle.interruptible) idle.delay.Interrupt(true);
  }
}

void IdleManager::PerformDelay(IdleDelay& idle, bool loop) {
  const int performance = ++idle.performance;
  const IdleDelay* outer = std::exchange(starting, &idle);
  idle.delay.Perform({this, [this, &idle, loop, performance] {
                        if (loop) OnDelayFinished(idle, performance);
                      }});
  starting = outer;
}

void IdleManager::OnDelayFinished(IdleDelay& idle, int performance) {
  if (performance != idle.performance || !idling || !idleCondition.Passes()) return;
  if (starting != &idle) return PerformDelay(idle, true);
  After(0, {this, [this, &idle, performance] { OnDelayFinished(idle, performance); }});
}

void IdleManager::OnConditionChanged(IdleDelay& idle, bool passes) {
  if (passes && !std::exchange(idle.playing, true)) PerformDelay(idle, true);
  if (!passes && idle.playing && idle.interruptible) idle.delay.Interrupt(true);
}

void IdleManager::OnIdleConditionChanged(bool passes) {
  if (idling) passes ? PerformDelays() : InterruptDelays();
}

}  // namespace Pelzo::Games
