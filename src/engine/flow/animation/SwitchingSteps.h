#pragma once

#include "engine/flow/contract/FlowStep.h"
#include "runtime/pointer/Collider.h"

namespace Pelzo::Games {

/// Switches objects on or off: as a condition stands, or without one as `enableObject` says.
class DelayedObjectSetActive : public InstantStep {
 public:
  static void Describe(Description<DelayedObjectSetActive>& d);

 protected:
  void Act() override;
  void Interrupt() override;

 private:
  /// One more target, before the others.
  Ref<Object> doNotUse;
  std::vector<Ref<Object>> targetObjects;
  ConditionObject enableCondition;
  bool enableObject = false;
  /// A chain that is skipped before it gets here still leaves the objects switched.
  bool executeInInterrupt = true;
};

/// Switches objects, and does not finish. The interrupt that it waits for switches them the other way.
class DelayedObjectToggleWithInterrupt : public FlowStep {
 public:
  static void Describe(Description<DelayedObjectToggleWithInterrupt>& d);

 protected:
  void Perform() override { Switch(enableObject); }
  void Interrupt() override { Switch(!enableObject); }
  void DisableStep() override;

 private:
  void Switch(bool on) const;

  /// One more target, before the others.
  Ref<Object> doNotUseTargetObject;
  std::vector<Ref<Object>> objects;
  bool enableObject = false;
  bool interruptWhenDisabled = false;
};

/// Enables or disables colliders. An interrupt does the same.
class DelayedEnableCollider : public FlowStep {
 public:
  static void Describe(Description<DelayedEnableCollider>& d);

 protected:
  void Perform() override { FinishAtEndState(); }
  void Interrupt() override;

 private:
  bool enable = false;
  std::vector<Ref<Collider>> colliderObjects;
};

}  // namespace Pelzo::Games
