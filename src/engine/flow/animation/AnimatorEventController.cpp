/*
 * Lets code wait for an animator to reach a state. A reference names one state and event, and
 * PerformDelayAction files its callback in the controller under that pair;
 * StateEnterEventBehaviour later ends the wait through TriggerAnimatorEvent. Callbacks under the
 * same pair are called together and only once.
 */
#include "engine/flow/animation/AnimatorEventController.h"

#include "runtime/animation/Animator.h"

namespace Pelzo::Games {

PELZO_REGISTER(AnimatorEventController);
PELZO_REGISTER(StateEnterEventBehaviour);

void AnimatorEventController::AnimatorEventControllerReference::PerformDelayAction(DelayFinished delayFinished) {
  if (!controllerReference) return delayFinished(*this);
  controllerReference->delayFinishedDictionary[{stateHash, eventType}] += delayFinished;
}

void AnimatorEventController::AnimatorEventControllerReference::InterruptReset(bool callDelayFinished) {
  if (!controllerReference) return;
  // The entry leaves the map before its callbacks run, so one of them may wait for the same event
  // again without being lost or called in this round. They receive the reference that ended the
  // wait, not the one that began it.
  const auto waiting = controllerReference->delayFinishedDictionary.extract({stateHash, eventType});
  if (waiting && callDelayFinished) waiting.mapped()(*this);
}

auto AnimatorEventController::SelectStateEvent(Object& object, int stateHash, StateMachineEvent eventType)
    -> AnimatorEventControllerReference {
  auto* controller = object.Find<AnimatorEventController>();
  return {controller ? *controller : object.Add<AnimatorEventController>(), stateHash, eventType};
}

AnimatorEventController* AnimatorEventController::TriggerAnimatorEvent(Animator& animator, int stateHash,
                                                                       StateMachineEvent eventType) {
  auto* controller = animator.Owner().Find<AnimatorEventController>();
  // An animator without a controller gives a null reference here, and InterruptReset then does
  // nothing.
  AnimatorEventControllerReference(controller, stateHash, eventType).InterruptReset(true);
  return controller;
}

void StateEnterEventBehaviour::OnStateEnter(Animator& animator, const StateInfo& state) {
  AnimatorEventController::TriggerAnimatorEvent(animator, state.fullPathHash, StateMachineEvent::StateEnter);
}

}  // namespace Pelzo::Games
