#pragma once

#include <map>

#include "engine/flow/contract/DelayObject.h"
#include "runtime/animation/StateBehaviour.h"

namespace Pelzo::Games {

/// Only the first is raised, by `StateEnterEventBehaviour`.
enum class StateMachineEvent {
  StateEnter,
  StateUpdate,
  StateExit,
  StateMove,
  StateIK,
  StateMachineEnter,
  StateMachineExit
};

/// Keeps those who wait for something to happen to a state of the animator beside it. A state goes by the hash of its
/// full path:
///
///     AnimatorEventController::SelectStateEvent(door, AnimatorName::Hash("Door.Open")).PerformDelayAction(opened);
class AnimatorEventController : public Component {
 public:
  /// The wait for one event, as a step. It is a value, and a chain holds it only as long as somebody else does.
  class AnimatorEventControllerReference : public IDelayElement, public Tracked {
   public:
    AnimatorEventControllerReference(Ref<AnimatorEventController> controller, int stateHash,
                                     StateMachineEvent eventType)
        : controllerReference(std::move(controller)), stateHash(stateHash), eventType(eventType) {}

    void PerformDelayAction(DelayFinished delayFinished = {}) override;
    /// Ends the waits of all references to the same event.
    void InterruptReset(bool callDelayFinished) override;

    Ref<AnimatorEventController> controllerReference;
    int stateHash;
    StateMachineEvent eventType;
  };

  /// Adds a controller to an object that has none.
  static AnimatorEventControllerReference SelectStateEvent(Object& object, int stateHash,
                                                           StateMachineEvent eventType = StateMachineEvent::StateEnter);
  /// Ends the waits for the event. Gives the animator's controller, or null if it has none.
  static AnimatorEventController* TriggerAnimatorEvent(Animator& animator, int stateHash, StateMachineEvent eventType);

 private:
  std::map<std::pair<int, StateMachineEvent>, DelayFinished> delayFinishedDictionary;
};

/// Tells the `AnimatorEventController` of the animated object, if there is one, that its state was entered.
class StateEnterEventBehaviour : public StateBehaviour {
 public:
  void OnStateEnter(Animator& animator, const StateInfo& state) override;
};

}  // namespace Pelzo::Games
