/*
 * Decides what a pressed popup button leads to: the host asks which type of popup it holds, or
 * whether it has a link, and a press that matches neither has no effect here.
 */
#include "casino/promotions/popups/PromoHosts.h"

#include "casino/promotions/popups/WelcomeOffers.h"
#include "model/events/OfferEvents.h"
#include "runtime/device/LinkOpener.h"

namespace Pelzo::Casino {

void PromoInviteFriendsPopupController::CTAClickHandler() {
  if (Hosts<PromoInviteFriendsProgressPopup>()) ProgressPopupCTAClickEvent();
}

void PromoXPKapowBonanzaPopupController::SetData(const IEventData& data) {
  // Changed as a copy, since the given event is const, before the base host receives it.
  TimedPromoEvent event = data.As<TimedPromoEvent>();
  event.Asset = {CasinoAssetBundles::PromoXPKapowBonanza, POPUP_PROMO};
  TimedPromoHost::SetData(event);
}

void BOGOPromoPopupController::CTAClickHandler() {
  if (Hosts<BOGOPromoInfoPopup>() || Hosts<BOGOPromoCongratsPopup>()) BOGOOpenStoreEvent();
}

void WelcomeOffersController::CTAClickHandler() {
  if (Hosts<WelcomeOfferTierUpgrade>()) VipOfferClaimedEvent();
}

void MarketingPopupController::SetData(const IEventData& data) {
  const auto* event = dynamic_cast<const TriggerMarketingPopupEvent*>(&data);
  // An event of another type clears the link, or the button would open the one left by an earlier
  // event.
  url = event ? event->ExternalUrl : "";
  EventPopupHost::SetData(data);
}

void MarketingPopupController::CTAClickHandler() {
  if (!url.empty()) LinkOpener::Instance().OpenFromServer(url);
}

}  // namespace Pelzo::Casino
