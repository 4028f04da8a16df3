#pragma once

#include "engine/flow/contract/IConditional.h"
#include "engine/flow/contract/IDelayElement.h"
#include "runtime/Runtime.h"

namespace Pelzo::Games {

/// A field that names a step, or none. An empty one finishes at once, so its holder needs no test.
class DelayObject : public Ref<IDelayElement> {
 public:
  using Ref::Ref;

  void Perform(DelayFinished delayFinished = {}) const;
  void Interrupt(bool callDelayFinished) const;
};

/// A field that names a condition, or none. An empty one passes.
class ConditionObject : public Ref<IConditional> {
 public:
  using Ref::Ref;

  bool Passes() const { return !*this || Get()->Passes(); }
};

}  // namespace Pelzo::Games

namespace Pelzo {

template <>
struct FieldCodec<Games::DelayObject> : FieldCodec<Ref<Games::IDelayElement>> {};
template <>
struct FieldCodec<Games::ConditionObject> : FieldCodec<Ref<Games::IConditional>> {};

}  // namespace Pelzo
