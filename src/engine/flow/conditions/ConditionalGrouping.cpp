#include "engine/flow/conditions/ConditionalGrouping.h"

namespace Pelzo::Games {

PELZO_REGISTER(ConditionalGrouping);
PELZO_REGISTER(InvertConditional);

bool ConditionsPass(GroupingPassRequirement requirement, std::span<const ConditionObject> conditions) {
  const bool wanted = requirement != GroupingPassRequirement::None;
  const auto agreeing = std::ranges::count_if(
      conditions, [wanted](const ConditionObject& condition) { return !condition || condition.Passes() == wanted; });
  return agreeing == std::ssize(conditions) || (requirement == GroupingPassRequirement::Any && agreeing > 0);
}

void ConditionalGrouping::Describe(Description<ConditionalGrouping>& d) {
  d.Field("conditionComponents", &ConditionalGrouping::conditions)
      .Field("groupingPassRequirement", &ConditionalGrouping::groupingPassRequirement);
}

bool ConditionalGrouping::Passes() const {
  // What it keeps is only the last answer, so that a change can be told.
  const_cast<ConditionalGrouping*>(this)->Evaluate();
  return passes;
}

void ConditionalGrouping::Evaluate() {
  if (!std::exchange(initialized, true)) {
    for (const ConditionObject& member : conditions) {
      if (member) member->ConditionChangedEvent += {this, &ConditionalGrouping::Evaluate};
    }
  }
  SetPasses(GetGroupingResult());
}

void InvertConditional::Describe(Description<InvertConditional>& d) {
  d.Field("conditionalToInvertComponent", &InvertConditional::conditionalToInvert);
}

void InvertConditional::WakeStep() {
  if (!conditionalToInvert) return;
  conditionalToInvert->ConditionChangedEvent += {this, &InvertConditional::InvokeConditionChangedEvent};
}

}  // namespace Pelzo::Games
