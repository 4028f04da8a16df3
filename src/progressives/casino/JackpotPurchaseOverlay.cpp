#include "progressives/casino/JackpotPurchaseOverlay.h"

#include "model/CoinUtils.h"
#include "model/events/GameEvents.h"
#include "model/store/ProductRecord.h"
#include "runtime/text/Markup.h"
#include "toolkit/buttons/PriceGuard.h"

namespace Pelzo::Casino {

PELZO_REGISTER(JackpotPurchaseOverlay);

void JackpotPurchaseOverlay::Describe(Description<JackpotPurchaseOverlay>& d) {
  d.Base<PopupCTAComponent>()
      .Field("coinBalance", &JackpotPurchaseOverlay::coinBalance, Required)
      .Field("descriptionText", &JackpotPurchaseOverlay::descriptionText, Required)
      .Field("priceDollarsText", &JackpotPurchaseOverlay::priceDollarsText, Required)
      .Field("priceCentsText", &JackpotPurchaseOverlay::priceCentsText, Required)
      .Field("priceCurrencyText", &JackpotPurchaseOverlay::priceCurrencyText, Required)
      .Field("dismissButton", &JackpotPurchaseOverlay::dismissButton, Required);
}

void JackpotPurchaseOverlay::SetData(const IEventData& data) {
  const auto& hit = dynamic_cast<const ProgressiveJackpotHitEvent&>(data);
  coinAmount = hit.OverlayCoinAmount;
  descriptionText.Set(
      {{"%DT1%", CoinUtils::ConvertNumberToCoinString(coinAmount)}, {"%DT2%", std::to_string(hit.OverlayVipPoints)}});
  if (const auto price = Price::Of(hit.OverlayPurchasePrice)) {
    priceDollarsText.Set(price->Dollars());
    priceCentsText.Set(price->Cents());
  }
  priceCurrencyText.Set(Markup::Inert(hit.OverlayCurrency));
}

void JackpotPurchaseOverlay::Show() {
  Show(false);
  coinBalance->SetBalance(0, false, false);
  coinBalance->SetBalance(coinAmount, true, true);
}

void JackpotPurchaseOverlay::WakeStep() {
  PopupCTAComponent::WakeStep();
  PriceGuard::Of(CTAButton->Owner());
}

void JackpotPurchaseOverlay::EnableStep() {
  PopupCTAComponent::EnableStep();
  whileEnabled.Add(dismissButton->ClickEvent, {this, &JackpotPurchaseOverlay::CloseClickHandler});
}

}  // namespace Pelzo::Casino
