#include "progressives/casino/ProgressiveBetSelectorPopup.h"

#include "model/ScaleCoins.h"
#include "runtime/Runtime.h"

namespace Pelzo::Casino {

PELZO_REGISTER(ProgressiveBetSelectorPopup);

void ProgressiveBetSelectorPopup::Describe(Description<ProgressiveBetSelectorPopup>& d) {
  d.Base<PopupComponent>().Field("progressiveBetSelectors", &ProgressiveBetSelectorPopup::progressiveBetSelectors);
}

void ProgressiveBetSelectorPopup::SetData(const TriggerProgressiveBetSelectorPopupEvent& data) {
  for (std::size_t i = 0; i < progressiveBetSelectors.size(); ++i) {
    ProgressiveBetSelector& selector = *progressiveBetSelectors[i];
    selector.Owner().SetActive(i < data.BetStops.size());
    if (i >= data.BetStops.size()) continue;
    // The first is the bet that does not play for the jackpots, and so costs no premium.
    const std::int64_t wager = data.BetStops[i].Long("totalWager");
    selector.SetBetIndexData(data.BetStops[i].Int("index"), i == 0 ? wager : ScaleCoins(wager, data.BetMultiplier));
  }
}

void ProgressiveBetSelectorPopup::EnableStep() {
  PopupComponent::EnableStep();
  for (const auto& selector : progressiveBetSelectors) {
    whileEnabled.Add(selector->ClickEvent, {this, [this, selector] { BetIndexSelectedEvent(selector->BetIndex); }});
  }
}

}  // namespace Pelzo::Casino
