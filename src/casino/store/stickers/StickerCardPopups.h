#pragma once

#include "toolkit/clocks/CountdownClock.h"
#include "toolkit/popups/EventPopupHost.h"
#include "toolkit/text/PatternText.h"

namespace Pelzo::Casino {

/// Tells what a full card pays. By itself it is the popup for the full card.
class PromoStickerCardBasePopup : public PopupCTAComponent {
 public:
  static void Describe(Description<PromoStickerCardBasePopup>& d);

  void SetData(const IEventData& data) override;

 private:
  PatternText CoinAmountField;
};

/// For a card that still lacks stickers. It hides when the card's time is up.
class PromoStickerCardStepsPopup : public PromoStickerCardBasePopup {
 public:
  static void Describe(Description<PromoStickerCardStepsPopup>& d);

  void SetData(const IEventData& data) override;
  bool CanBeRendered() const override { return CountdownClock->SecondsLeft() > 0; }

 private:
  Ref<Pelzo::CountdownClock> CountdownClock;
};

/// For a card's first sticker. It has one tag for the player's first card, and one for those that follow.
class PromoStickerCardFirstStepPopup : public PromoStickerCardStepsPopup {
 public:
  static void Describe(Description<PromoStickerCardFirstStepPopup>& d);

  void SetData(const IEventData& data) override;

 private:
  Ref<Object> ImageTagUnlocked, ImageTagFillItUp;
};

class PromoStickerCardController : public EventPopupHost {
 public:
  PromoStickerCardController() : EventPopupHost("promo sticker card") {}

  /// The player wants the stickers that the card lacks.
  Event<> StickerCardOpenStoreEvent;

 private:
  void CTAClickHandler() override;
};

}  // namespace Pelzo::Casino
