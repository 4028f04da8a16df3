#pragma once

#include "engine/flow/contract/DelayObject.h"

namespace Pelzo::Games {

/// A condition that keeps its result, and tells of it only when it changes.
class ConditionalBase : public Component, public IConditional {
 public:
  bool Passes() const override { return passes; }

 protected:
  void SetPasses(bool newValue);

  bool passes = false;
};

/// Holds what a step or another component last told it.
class SetableCondition : public ConditionalBase {
 public:
  static void Describe(Description<SetableCondition>& d);

  using ConditionalBase::SetPasses;
};

/// Passes while it is enabled on an active object.
class ObjectActiveConditional : public ConditionalBase {
 protected:
  void EnableStep() override { SetPasses(true); }
  void DisableStep() override { SetPasses(false); }
};

}  // namespace Pelzo::Games
