#include "engine/slot/idle/IdleController.h"

namespace Pelzo::Games {

PELZO_REGISTER(IdleController);

void IdleController::IdleDelay::Describe(Description<IdleDelay>& d) {
  d.Field("delayElementComponent", &IdleDelay::delayElementComponent).Field("interruptible", &IdleDelay::interruptible);
}

void IdleController::Describe(Description<IdleController>& d) {
  d.Field("reelContainer", &IdleController::reelContainer)
      .Field("gameRulesController", &IdleController::gameRulesController)
      .Field("interruptibleIdleComponent", &IdleController::interruptibleIdleComponent)
      .Field("uninterruptibleIdleComponent", &IdleController::uninterruptibleIdleComponent)
      .Field("conditionComponent", &IdleController::conditionComponent)
      .Field("idleDelays", &IdleController::idleDelays);
}

void IdleController::WakeStep() {
  FollowIdleSignals(reelContainer, gameRulesController, {this, &IdleController::EnterIdle},
                    {this, &IdleController::ExitIdle});
}

void IdleController::EnableStep() {
  EnterIdle();
  interruptibleIdleComponent.Interrupt(false);
  for (const IdleDelay& idle : idleDelays) {
    if (idle.interruptible) idle.delayElementComponent.Interrupt(false);
  }
  Run(monitor, idleDelays.empty() ? MonitorIdleSequence() : MonitorIdleSequenceList());
}

void IdleController::DisableStep() {
  ExitIdle();
  monitor.Stop();
  interruptibleIdleComponent.Interrupt(true);
  uninterruptibleIdleComponent.Interrupt(true);
}

void IdleController::ExitIdle() {
  if (std::exchange(idling, false)) idleInterrupted = true;
}

void IdleController::Play(const DelayObject& step) {
  stepPlaying = true;
  step.Perform({this, [this, mine = ++performance] {
                  if (mine == performance) stepPlaying = false;
                }});
}

Routine IdleController::MonitorIdleSequence() {
  while (true) {
    while (!MayBegin()) co_await NextFrame();
    Play(interruptibleIdleComponent);
    while (idling && stepPlaying) co_await NextFrame();
    if (stepPlaying) interruptibleIdleComponent.Interrupt(true);
    if (idling) Play(uninterruptibleIdleComponent);
    co_await Until([this] { return !stepPlaying; });
  }
}

Routine IdleController::MonitorIdleSequenceList() {
  while (true) {
    while (!MayBegin()) co_await NextFrame();
    for (std::size_t index = 0; index < idleDelays.size() && idling; index = idleInterrupted ? 0 : index + 1) {
      const IdleDelay& idle = idleDelays[index];
      idleInterrupted = false;
      Play(idle.delayElementComponent);
      while (stepPlaying && (idling || !idle.interruptible)) co_await NextFrame();
      if (stepPlaying) idle.delayElementComponent.Interrupt(true);
    }
    co_await NextFrame();
  }
}

}  // namespace Pelzo::Games
