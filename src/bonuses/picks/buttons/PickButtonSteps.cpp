// What a flow can ask of the items of a pick bonus, and do to them.

#include "bonuses/picks/buttons/PickButtonContainer.h"
#include "engine/flow/contract/FlowStep.h"

namespace Pelzo::Games {

/// It is read, and never tells of a change.
class PickButtonCondition : public Component, public IConditional {
 public:
  enum class ButtonStatus { Available, Picked, Enabled, Disabled };
  BOOST_DESCRIBE_NESTED_ENUM(ButtonStatus, Available, Picked, Enabled, Disabled)

  static void Describe(Description<PickButtonCondition>& d) {
    d.Field("pickButton", &PickButtonCondition::pickButton, Required)
        .Field("buttonStatus", &PickButtonCondition::buttonStatus);
  }

  bool Passes() const override {
    using enum ButtonStatus;
    // Available and Picked both read the item's flag: Picked wants it true and Available wants it
    // false, so an item passes for one of the two and never for both.
    if (buttonStatus == Available || buttonStatus == Picked) return pickButton->Picked == (buttonStatus == Picked);
    // Just Enabled and Disabled get this far. A disabled item passes for Disabled, as false ==
    // false.
    return pickButton->Enabled() == (buttonStatus == Enabled);
  }

 private:
  Ref<PickButton> pickButton;
  ButtonStatus buttonStatus = ButtonStatus::Available;
};
PELZO_REGISTER(PickButtonCondition);

/// Makes every item available again, as for a fresh cycle.
class ClearPickedFlagDelay : public InstantStep {
 public:
  static void Describe(Description<ClearPickedFlagDelay>& d) {
    d.Field("pickButtonContainer", &ClearPickedFlagDelay::pickButtonContainer, Required);
  }

 private:
  void Act() override { pickButtonContainer->ClearPicked(); }

  Ref<PickButtonContainer> pickButtonContainer;
};
PELZO_REGISTER(ClearPickedFlagDelay);

// Hands the same enable value to the whole container when it acts, and on an interrupt only if it
// is set up to.
class DelayedPickButtonEnabler : public InstantStep {
 public:
  static void Describe(Description<DelayedPickButtonEnabler>& d) {
    d.Field("pickButtons", &DelayedPickButtonEnabler::pickButtons, Required)
        .Field("enable", &DelayedPickButtonEnabler::enable)
        .Field("performInInterrupt", &DelayedPickButtonEnabler::performInInterrupt);
  }

 private:
  void Act() override { pickButtons->Enable(enable); }
  // By default an interrupt leaves the items alone. With performInInterrupt set, a flow that is
  // cut short still applies the value, and if the step had acted before, the same value is simply
  // set again.
  void Interrupt() override {
    if (performInInterrupt) Act();
  }

  Ref<PickButtonContainer> pickButtons;
  bool enable = true;
  bool performInInterrupt = false;
};
PELZO_REGISTER(DelayedPickButtonEnabler);

}  // namespace Pelzo::Games
