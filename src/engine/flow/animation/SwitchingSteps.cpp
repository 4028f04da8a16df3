/*
 * Switches objects or colliders as steps of a flow. The first step can follow a condition and may
 * act on an interrupt too. The second applies its setting on a perform and the opposite on an
 * interrupt. The collider step does its work in the interrupt, which its perform reaches by
 * finishing at the end state.
 */
#include "engine/flow/animation/SwitchingSteps.h"

namespace Pelzo::Games {

PELZO_REGISTER(DelayedObjectSetActive);
PELZO_REGISTER(DelayedObjectToggleWithInterrupt);
PELZO_REGISTER(DelayedEnableCollider);

void DelayedObjectSetActive::Describe(Description<DelayedObjectSetActive>& d) {
  d.Field("targetObjects", &DelayedObjectSetActive::targetObjects)
      .Field("doNotUse", &DelayedObjectSetActive::doNotUse)
      .Field("enableConditionComponent", &DelayedObjectSetActive::enableCondition)
      .Field("enableObject", &DelayedObjectSetActive::enableObject)
      .Field("executeInInterrupt", &DelayedObjectSetActive::executeInInterrupt);
}

void DelayedObjectSetActive::Act() {
  // A condition wins over `enableObject`. It is asked once, before anything is switched, so all
  // targets get the same state even if switching one changes the answer.
  const bool on = enableCondition ? enableCondition.Passes() : enableObject;
  SetActive(doNotUse, on);
  SetActive(targetObjects, on);
}

void DelayedObjectSetActive::Interrupt() {
  if (executeInInterrupt) Act();
}

void DelayedObjectToggleWithInterrupt::Describe(Description<DelayedObjectToggleWithInterrupt>& d) {
  d.Field("objects", &DelayedObjectToggleWithInterrupt::objects)
      .Field("doNotUseTargetObject", &DelayedObjectToggleWithInterrupt::doNotUseTargetObject)
      .Field("enableObject", &DelayedObjectToggleWithInterrupt::enableObject)
      .Field("interruptWhenDisabled", &DelayedObjectToggleWithInterrupt::interruptWhenDisabled);
}

void DelayedObjectToggleWithInterrupt::Switch(bool on) const {
  // With `enableObject` set, a perform switches the objects on and the interrupt switches them off
  // again.
  SetActive(doNotUseTargetObject, on);
  SetActive(objects, on);
}

void DelayedObjectToggleWithInterrupt::DisableStep() {
  if (interruptWhenDisabled) InterruptReset(false);
}

void DelayedEnableCollider::Describe(Description<DelayedEnableCollider>& d) {
  d.Field("colliderObjects", &DelayedEnableCollider::colliderObjects).Field("enable", &DelayedEnableCollider::enable);
}

void DelayedEnableCollider::Interrupt() {
  for (const Ref<Collider>& collider : colliderObjects) {
    // Empty entries are passed over. The state is set outright, not flipped, so a second call
    // leaves the same result.
    if (collider) collider->SetEnabled(enable);
  }
}

}  // namespace Pelzo::Games
