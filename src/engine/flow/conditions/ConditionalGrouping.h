#pragma once

#include "engine/flow/conditions/ConditionalBase.h"
#include "engine/flow/conditions/IDataParsingConditional.h"

namespace Pelzo::Games {

BOOST_DEFINE_ENUM_CLASS(GroupingPassRequirement, All, Any, None)

/// Asks every one of the conditions. An empty list passes, and an empty entry counts as whatever helps it to pass.
bool ConditionsPass(GroupingPassRequirement requirement, std::span<const ConditionObject> conditions);

/// Passes when all, any or none of its members do.
class ConditionalGrouping : public ConditionalBase, public IDataParsingConditionalHolder {
 public:
  static void Describe(Description<ConditionalGrouping>& d);

  /// Asks the members anew, as some conditions change without telling.
  bool Passes() const override;
  std::span<const ConditionObject> Conditions() const override { return conditions; }

 protected:
  void WakeStep() override { Evaluate(); }
  virtual bool GetGroupingResult() const { return ConditionsPass(groupingPassRequirement, conditions); }

 private:
  void Evaluate();

  GroupingPassRequirement groupingPassRequirement = GroupingPassRequirement::All;
  std::vector<ConditionObject> conditions;
  bool initialized = false;
};

/// Passes when another condition fails, or when there is none.
class InvertConditional : public Component, public IConditional, public IDataParsingConditionalHolder {
 public:
  static void Describe(Description<InvertConditional>& d);

  bool Passes() const override { return !conditionalToInvert || !conditionalToInvert.Passes(); }
  std::span<const ConditionObject> Conditions() const override { return {&conditionalToInvert, 1}; }

 protected:
  void WakeStep() override;
  virtual void InvokeConditionChangedEvent() { ConditionChangedEvent(Passes()); }

 private:
  ConditionObject conditionalToInvert;
};

}  // namespace Pelzo::Games
