/*
 * Listens to a container's line events and, for each, first switches the object at the line's
 * index and then performs the delay that belongs to showing or to hiding.
 */
#include "engine/slot/wins/paylines/PaylineDisplayAction.h"

namespace Pelzo::Games {

PELZO_REGISTER(PaylineDisplayAction);

void PaylineDisplayAction::Describe(Description<PaylineDisplayAction>& d) {
  d.Field("paylineContainer", &PaylineDisplayAction::paylineContainer, Required)
      .Field("paylineShownDelayComponent", &PaylineDisplayAction::paylineShownDelay)
      .Field("paylineHidenDelayComponent", &PaylineDisplayAction::paylineHidenDelay)
      .Field("associatedObjects", &PaylineDisplayAction::associatedObjects);
}

void PaylineDisplayAction::WakeStep() {
  paylineContainer->PaylineShown += {this, &PaylineDisplayAction::PaylineContainer_PaylineShown};
  paylineContainer->PaylineHidden += {this, &PaylineDisplayAction::PaylineContainer_PaylineHidden};
}

void PaylineDisplayAction::PaylineContainer_PaylineShown(int paylineIndex) {
  SwitchObject(paylineIndex, true);
  paylineShownDelay.Perform();
}

void PaylineDisplayAction::PaylineContainer_PaylineHidden(int paylineIndex) {
  SwitchObject(paylineIndex, false);
  paylineHidenDelay.Perform();
}

void PaylineDisplayAction::SwitchObject(int paylineIndex, bool on) const {
  if (paylineIndex < std::ssize(associatedObjects)) SetActive(associatedObjects[paylineIndex], on);
}

}  // namespace Pelzo::Games
