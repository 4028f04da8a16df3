#pragma once

#include "engine/flow/contract/DelayObject.h"
#include "engine/slot/wins/paylines/PaylineContainer.h"

namespace Pelzo::Games {

/// Switches an object and starts a step whenever a payline is shown or hidden.
class PaylineDisplayAction : public Component {
 public:
  static void Describe(Description<PaylineDisplayAction>& d);

 protected:
  void WakeStep() override;
  virtual void PaylineContainer_PaylineShown(int paylineIndex);
  virtual void PaylineContainer_PaylineHidden(int paylineIndex);

 private:
  void SwitchObject(int paylineIndex, bool on) const;

  Ref<PaylineContainer> paylineContainer;
  DelayObject paylineShownDelay;
  DelayObject paylineHidenDelay;
  /// By payline. There may be fewer.
  std::vector<Ref<Object>> associatedObjects;
};

}  // namespace Pelzo::Games
