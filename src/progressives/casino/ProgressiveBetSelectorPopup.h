#pragma once

#include "model/events/GameEvents.h"
#include "progressives/casino/ProgressiveBetSelector.h"
#include "toolkit/popups/PopupComponent.h"

namespace Pelzo::Casino {

/// Offers the plain bet and those that play for the casino's jackpots. Its owner passes the choice on, and hides it.
class ProgressiveBetSelectorPopup : public PopupComponent {
 public:
  static void Describe(Description<ProgressiveBetSelectorPopup>& d);

  /// With the bet stop.
  Event<int> BetIndexSelectedEvent;

  void SetData(const TriggerProgressiveBetSelectorPopupEvent& data);

 protected:
  void EnableStep() override;

 private:
  std::vector<Ref<ProgressiveBetSelector>> progressiveBetSelectors;
};

}  // namespace Pelzo::Casino
