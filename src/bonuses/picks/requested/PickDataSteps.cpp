// What a flow can learn from the reply to a pick.

#include "bonuses/picks/cycles/PickListeners.h"
#include "bonuses/picks/requested/PickBonusDataForwarder.h"
#include "engine/flow/conditions/ConditionalBase.h"
#include "engine/flow/contract/FlowStep.h"

namespace Pelzo::Games {

/// It hears of them from its forwarder, or from a `PickDataSender` that lists it.
class PicksRemainingCondition : public ConditionalBase, public IPicksRemainingListener {
 public:
  // With NotEqual as the setting, Equal, GreaterThan and LessThan are still the only results a
  // comparison can find, so UpdatePicksRemaining treats that setting apart.
  enum class ComparisonTypes { Equal, GreaterThan, LessThan, NotEqual };
  BOOST_DESCRIBE_NESTED_ENUM(ComparisonTypes, Equal, GreaterThan, LessThan, NotEqual)

  static void Describe(Description<PicksRemainingCondition>& d) {
    d.Field("comparisonAmount", &PicksRemainingCondition::comparisonAmount)
        .Field("comparison", &PicksRemainingCondition::comparison)
        .Field("pickBonusDataForwarder", &PicksRemainingCondition::pickBonusDataForwarder);
  }

  void UpdatePicksRemaining(int left) override {
    using enum ComparisonTypes;
    // The number left is sorted into one of three results, and the condition passes if that is the
    // one asked for. With a comparisonAmount of 2 and 3 picks left the result is GreaterThan, so
    // GreaterThan and NotEqual pass while Equal and LessThan do not.
    const ComparisonTypes found = left == comparisonAmount ? Equal : left > comparisonAmount ? GreaterThan : LessThan;
    SetPasses(comparison == NotEqual ? found != Equal : found == comparison);
  }

 private:
  void WakeStep() override {
    // The forwarder is optional. Without it the condition changes only when something else calls
    // UpdatePicksRemaining.
    if (!pickBonusDataForwarder) return;
    pickBonusDataForwarder->OnPickBonusDataReceived +=
        {this, [this](const PickBonusData& data) { UpdatePicksRemaining(data.PicksRemaining); }};
  }

  int comparisonAmount = 0;
  ComparisonTypes comparison = ComparisonTypes::Equal;
  Ref<PickBonusDataForwarder> pickBonusDataForwarder;
};
PELZO_REGISTER(PicksRemainingCondition);

/// Runs the step that belongs to the pick that was last answered. Without one it finishes at once.
class IndexPickedDelayElement : public FlowStep {
 public:
  static void Describe(Description<IndexPickedDelayElement>& d) {
    d.Field("dataForwarder", &IndexPickedDelayElement::dataForwarder, Required)
        .Field("indexedDelays", &IndexPickedDelayElement::indexedDelays);
  }

 private:
  void Perform() override { FinishWith(CurrentStep()); }
  // The step is looked up again here, not remembered from Perform, so the forwarder must still
  // name the same pick for the running step to be reached.
  void PassInterruptOn(bool callDelayFinished) override { CurrentStep().Interrupt(callDelayFinished); }

  DelayObject CurrentStep() const {
    const int pick = dataForwarder->Data().value_or(PickBonusData()).CurrentPick();
    // A pick without an entry gives an empty DelayObject. With three entries, picks 0 to 2 have a
    // step, while -1 and 3 have none.
    return pick >= 0 && pick < std::ssize(indexedDelays) ? indexedDelays[pick] : DelayObject();
  }

  Ref<PickBonusDataForwarder> dataForwarder;
  std::vector<DelayObject> indexedDelays;
};
PELZO_REGISTER(IndexPickedDelayElement);

}  // namespace Pelzo::Games
