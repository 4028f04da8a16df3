#include "engine/flow/animation/SwitchingSteps.h"

namespace Pelzo::Games {
namespace {

void SwitchAll(const Ref<Object>& first, const std::vector<Ref<Object>>& others, bool on) {
  SetActive(first, on);
  for (const Ref<Object>& object : others) SetActive(object, on);
}

}  // namespace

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
  SwitchAll(doNotUse, targetObjects, enableCondition ? enableCondition.Passes() : enableObject);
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

void DelayedObjectToggleWithInterrupt::Perform() { SwitchAll(doNotUseTargetObject, objects, enableObject); }

void DelayedObjectToggleWithInterrupt::Interrupt() { SwitchAll(doNotUseTargetObject, objects, !enableObject); }

void DelayedObjectToggleWithInterrupt::DisableStep() {
  if (interruptWhenDisabled) InterruptReset(false);
}

void DelayedEnableCollider::Describe(Description<DelayedEnableCollider>& d) {
  d.Field("colliderObjects", &DelayedEnableCollider::colliderObjects).Field("enable", &DelayedEnableCollider::enable);
}

void DelayedEnableCollider::Interrupt() {
  for (const Ref<Collider>& collider : colliderObjects) {
    if (collider) collider->SetEnabled(enable);
  }
}

}  // namespace Pelzo::Games
