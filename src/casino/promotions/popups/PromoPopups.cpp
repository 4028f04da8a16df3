/*
 * Writes the coins named by an event into its popup, and keeps a free offer's link from that event
 * until a click hands it to the listener and hides the popup.
 */
#include "casino/promotions/popups/PromoPopups.h"

#include "model/events/OfferEvents.h"

namespace Pelzo::Casino {

PELZO_REGISTER(PromoInviteFriendsProgressPopup);
PELZO_REGISTER(PromoInviteFriendsRewardPopup);
PELZO_REGISTER(PromoXPKapowBonanzaPopup);
PELZO_REGISTER(BOGOPromoInfoPopup);
PELZO_REGISTER(BOGOPromoRewardPopup);
PELZO_REGISTER(BOGOPromoCongratsPopup);
PELZO_REGISTER(FreeCoinsOfferPromo);

void CoinRewardPopup::Describe(Description<CoinRewardPopup>& d) {
  d.Base<PopupCTAComponent>().Field("CoinsTxt", &CoinRewardPopup::CoinsTxt);
}

void BOGOPromoCongratsPopup::SetData(const IEventData& data) {
  // This event's amount is read from CoinReward, where the base class would show
  // TotalCoinsAwarded.
  CoinsTxt.SetCoins(data.As<TriggerBOGOCongratsPopupEvent>().CoinReward);
}

void FreeCoinsOfferPromo::Describe(Description<FreeCoinsOfferPromo>& d) {
  d.Base<PopupComponent>()
      .Field("FreeButton", &FreeCoinsOfferPromo::FreeButton, Required)
      .Field("CoinAmountText", &FreeCoinsOfferPromo::CoinAmountText);
}

void FreeCoinsOfferPromo::SetData(const IEventData& data) {
  const auto& offer = data.As<FreeCoinsOfferEvent>();
  url = offer.Url;
  CoinAmountText.SetCoins(offer.CoinsOffered);
}

void FreeCoinsOfferPromo::WakeStep() {
  PopupComponent::WakeStep();
  FreeButton->ClickEvent += {this, &FreeCoinsOfferPromo::FreeButtonHandler};
}

void FreeCoinsOfferPromo::FreeButtonHandler() {
  // Returning before Hide keeps the popup open when nobody would receive the link.
  if (!OnFreeCoinsOffer) return;
  OnFreeCoinsOffer(url);
  Hide();
}

}  // namespace Pelzo::Casino
