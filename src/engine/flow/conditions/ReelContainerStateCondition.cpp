/*
 * Tests the state of a reel container, read afresh at each question, against a configured state,
 * either for equality or by its flags.
 */
#include "engine/flow/conditions/ReelContainerStateCondition.h"

namespace Pelzo::Games {

PELZO_REGISTER(ReelContainerStateCondition);

void ReelContainerStateCondition::Describe(Description<ReelContainerStateCondition>& d) {
  d.Field("reelContainer", &ReelContainerStateCondition::reelContainer, Required)
      .Field("stateToCompare", &ReelContainerStateCondition::stateToCompare)
      .Field("comparisionType", &ReelContainerStateCondition::comparisionType)
      .Field("invertResult", &ReelContainerStateCondition::invertResult);
}

bool ReelContainerStateCondition::Compare() const {
  // The container is used without a test for null, so the field has to be filled, which is why it
  // is Required above.
  const ReelState state = reelContainer->State();
  if (comparisionType == ReelStateComparisionType::Is) return state == stateToCompare;
  return comparisionType == ReelStateComparisionType::Has ? Has(state, stateToCompare) : HasAny(state, stateToCompare);
}

}  // namespace Pelzo::Games
