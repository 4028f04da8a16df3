#include "casino/promotions/goodiebag/GoodieBagPopups.h"

#include "host/network/messages/ServerUpdates.h"
#include "model/store/ProductRecord.h"

namespace Pelzo::Casino {

PELZO_REGISTER(PromoGoodieBagActivatePopup);
PELZO_REGISTER(PromoGoodieBagInfoPopup);

void PromoGoodieBagActivatePopup::Describe(Description<PromoGoodieBagActivatePopup>& d) {
  using Self = PromoGoodieBagActivatePopup;
  d.Base<PopupCTACountdownComponent>()
      .Field("firstActivationIcon", &Self::firstActivationIcon)
      .Field("timeAddedIcon", &Self::timeAddedIcon)
      .Field("descriptionText", &Self::descriptionText, Required)
      .Field("descriptionCopyFirstUnlock", &Self::descriptionCopyFirstUnlock)
      .Field("descriptionCopyTimeAdded", &Self::descriptionCopyTimeAdded);
}

void PromoGoodieBagActivatePopup::SetData(const IEventData& data) {
  const auto& event = data.As<TriggerPromoGoodieBagActivatePopupEvent>();
  const std::string& copy = event.FirstActivation ? descriptionCopyFirstUnlock : descriptionCopyTimeAdded;
  descriptionText->SetText(FillPattern(copy, PercentText(event.CoinBonusPercent)));
  SetActive(firstActivationIcon, event.FirstActivation);
  SetActive(timeAddedIcon, !event.FirstActivation);
}

void PromoGoodieBagInfoPopup::Describe(Description<PromoGoodieBagInfoPopup>& d) {
  d.Base<TimedPromoPopup>().Field("infoText", &PromoGoodieBagInfoPopup::infoText);
}

void PromoGoodieBagInfoPopup::SetData(const IEventData& data) {
  TimedPromoPopup::SetData(data);
  infoText.Set(PercentText(data.As<TriggerPromoGoodieBagInfoPopupEvent>().CoinBonusPercent));
}

void PromoGoodieBagPopupController::UpdateData(const INetworkData& message) {
  if (message.Command() != ServerUpdates::PromoGoodieBagProgressUpdate) return;
  for (const INetworkData& purchase : message.At("data.purchases")) bagEnd = purchase.Try<std::int64_t>("expiryTime");
  StartActivateCountdown();
}

void PromoGoodieBagPopupController::ForgetPlayer() {
  TimedPromoHost::ForgetPlayer();
  bagEnd.reset();
}

void PromoGoodieBagPopupController::SetupCurrentPopup(const IEventData& eventData) {
  TimedPromoHost::SetupCurrentPopup(eventData);
  StartActivateCountdown();
}

void PromoGoodieBagPopupController::CTAClickHandler() {
  if (Hosts<PromoGoodieBagInfoPopup>()) InfoPopupCTAClickedHandler();
}

void PromoGoodieBagPopupController::StartActivateCountdown() {
  auto* popup = dynamic_cast<PromoGoodieBagActivatePopup*>(currentPopup.Get());
  if (popup && bagEnd) popup->SetExpirationTime(*bagEnd);
}

}  // namespace Pelzo::Casino
