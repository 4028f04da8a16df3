#pragma once

#include "engine/flow/contract/DelayObject.h"
#include "engine/slot/reels/IReelContainer.h"

namespace Pelzo::Games {

/// Compares the state of the reels with a set of states, whenever it is asked. It does not watch them.
class ReelContainerStateCondition : public Component, public IConditional {
 public:
  enum class ReelStateComparisionType { Is, Has, HasAny };
  BOOST_DESCRIBE_NESTED_ENUM(ReelStateComparisionType, Is, Has, HasAny)

  static void Describe(Description<ReelContainerStateCondition>& d);

  bool Passes() const override { return Compare() != invertResult; }
  /// Tells of the present result, changed or not.
  virtual void InvokeConditionChangedEvent() { ConditionChangedEvent(Passes()); }

 private:
  bool Compare() const;

  Ref<IReelContainer> reelContainer;
  ReelState stateToCompare = ReelState::None;
  ReelStateComparisionType comparisionType = ReelStateComparisionType::Is;
  bool invertResult = false;
};

}  // namespace Pelzo::Games
