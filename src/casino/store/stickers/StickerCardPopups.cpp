#include "casino/store/stickers/StickerCardPopups.h"

#include "model/events/OfferEvents.h"

namespace Pelzo::Casino {

PELZO_REGISTER(PromoStickerCardBasePopup);
PELZO_REGISTER(PromoStickerCardStepsPopup);
PELZO_REGISTER(PromoStickerCardFirstStepPopup);

void PromoStickerCardBasePopup::Describe(Description<PromoStickerCardBasePopup>& d) {
  d.Base<PopupCTAComponent>().Field("CoinAmountField", &PromoStickerCardBasePopup::CoinAmountField);
}

void PromoStickerCardBasePopup::SetData(const IEventData& data) {
  CoinAmountField.SetCoins(data.As<TriggerStickerCardPopupEvent>().CoinsInfoAmount);
}

void PromoStickerCardStepsPopup::Describe(Description<PromoStickerCardStepsPopup>& d) {
  d.Base<PromoStickerCardBasePopup>().Field("CountdownClock", &PromoStickerCardStepsPopup::CountdownClock, Required);
}

void PromoStickerCardStepsPopup::SetData(const IEventData& data) {
  PromoStickerCardBasePopup::SetData(data);
  CountdownClock->TimeExpiredEvent.AddOnce({this, &PromoStickerCardStepsPopup::Hide});
  CountdownClock->CountDownTo(data.As<TriggerStickerCardPopupEvent>().ExpiryTime);
}

void PromoStickerCardFirstStepPopup::Describe(Description<PromoStickerCardFirstStepPopup>& d) {
  d.Base<PromoStickerCardStepsPopup>()
      .Field("ImageTagUnlocked", &PromoStickerCardFirstStepPopup::ImageTagUnlocked)
      .Field("ImageTagFillItUp", &PromoStickerCardFirstStepPopup::ImageTagFillItUp);
}

void PromoStickerCardFirstStepPopup::SetData(const IEventData& data) {
  PromoStickerCardStepsPopup::SetData(data);
  const bool firstRound = data.As<TriggerStickerCardPopupEvent>().FirstRound;
  SetActive(ImageTagUnlocked, firstRound);
  SetActive(ImageTagFillItUp, !firstRound);
}

void PromoStickerCardController::CTAClickHandler() {
  if (Hosts<PromoStickerCardStepsPopup>()) StickerCardOpenStoreEvent();
}

}  // namespace Pelzo::Casino
