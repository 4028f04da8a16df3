#pragma once

#include "casino/promotions/TimedPromoPopup.h"
#include "toolkit/popups/IEventComponent.h"
#include "toolkit/text/PatternText.h"

// The popups of the promotions that need no more than a popup or two.

namespace Pelzo::Casino {

/// Tells the coins that its event awards.
class CoinRewardPopup : public PopupCTAComponent {
 public:
  static void Describe(Description<CoinRewardPopup>& d);

  void SetData(const IEventData& data) override { CoinsTxt.SetCoins(data.TotalCoinsAwarded); }

 protected:
  PatternText CoinsTxt;
};

class PromoInviteFriendsProgressPopup : public TimedPromoPopup {};
class PromoInviteFriendsRewardPopup : public CoinRewardPopup {};

/// At its end it presses its own button.
class PromoXPKapowBonanzaPopup : public TimedPromoPopup {
  void TimeExpiredHandler() override { CTAClickHandler(); }
};

class BOGOPromoInfoPopup : public PopupCTAComponent {};
class BOGOPromoRewardPopup : public CoinRewardPopup {};

/// Follows a purchase, and tells the coins that come the next day.
class BOGOPromoCongratsPopup : public CoinRewardPopup {
 public:
  void SetData(const IEventData& data) override;
};

/// Coins to be had behind a link. It needs no host, and its button does nothing while nobody listens.
class FreeCoinsOfferPromo : public PopupComponent, public IEventComponent {
 public:
  static void Describe(Description<FreeCoinsOfferPromo>& d);

  /// With the link.
  Event<const std::string&> OnFreeCoinsOffer;

  void SetData(const IEventData& data) override;

 protected:
  void WakeStep() override;

 private:
  void FreeButtonHandler();

  Ref<Pressable> FreeButton;
  PatternText CoinAmountText;

  std::string url;
};

}  // namespace Pelzo::Casino
