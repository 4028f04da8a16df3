#include "engine/flow/conditions/ConditionalBase.h"

namespace Pelzo::Games {

PELZO_REGISTER(SetableCondition);
PELZO_REGISTER(ObjectActiveConditional);

void ConditionalBase::SetPasses(bool newValue) {
  if (std::exchange(passes, newValue) != newValue) ConditionChangedEvent(newValue);
}

void SetableCondition::Describe(Description<SetableCondition>& d) { d.Field("passes", &SetableCondition::passes); }

}  // namespace Pelzo::Games
