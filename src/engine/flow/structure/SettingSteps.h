#pragma once

#include "engine/flow/conditions/ConditionalBase.h"
#include "engine/flow/contract/FlowStep.h"
#include "engine/flow/data/GenericDataForwarder.h"
#include "runtime/text/ITextSink.h"

namespace Pelzo::Games {

/// Sets a condition.
class DelayedSetCondition : public InstantStep {
 public:
  static void Describe(Description<DelayedSetCondition>& d);

 protected:
  void Act() override { condition->SetPasses(newValue); }

 private:
  Ref<SetableCondition> condition;
  bool newValue = false;
};

/// Shows values that forwarders hold at this moment.
class DelayedSetValues : public InstantStep {
 public:
  struct TextAndValue {
    static void Describe(Description<TextAndValue>& d);
    /// Without a single number, flag or text of that name, the label stays as it is.
    void SetText() const;

    Ref<ITextSink> textComponent;
    Ref<GenericDataForwarderBase> dataForwarder;
    std::string genericDataName;
  };

  static void Describe(Description<DelayedSetValues>& d);

 protected:
  void Act() override;

 private:
  std::vector<TextAndValue> textAndValues;
};

}  // namespace Pelzo::Games
