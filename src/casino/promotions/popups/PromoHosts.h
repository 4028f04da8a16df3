#pragma once

#include "casino/promotions/TimedPromoHost.h"

// The hosts of the promotions that need no more than a popup or two. Each says what its popups' buttons lead to.

namespace Pelzo::Casino {

class PromoInviteFriendsPopupController : public EventPopupHost {
 public:
  PromoInviteFriendsPopupController() : EventPopupHost("promo invite friends popup") {}

  Event<> ProgressPopupCTAClickEvent;

 private:
  void CTAClickHandler() override;
};

/// It shows the same popup whichever the event names.
class PromoXPKapowBonanzaPopupController : public TimedPromoHost<> {
 public:
  static constexpr auto POPUP_PROMO = "Popup_Promo_XpKapowBonanza";

  PromoXPKapowBonanzaPopupController() : TimedPromoHost("promo xp kapow bonanza popup") {}

  void SetData(const IEventData& data) override;
};

class PromoBonusRushPopupController : public TimedPromoHost<> {
 public:
  PromoBonusRushPopupController() : TimedPromoHost("promo bonus rush popup") {}
};

class BOGOPromoPopupController : public EventPopupHost {
 public:
  BOGOPromoPopupController() : EventPopupHost("BOGO promo popup") {}

  Event<> BOGOOpenStoreEvent;

 private:
  void CTAClickHandler() override;
};

class WelcomeOffersController : public EventPopupHost {
 public:
  WelcomeOffersController() : EventPopupHost("welcome offers") {}

  Event<> VipOfferClaimedEvent;

 private:
  void CTAClickHandler() override;
};

/// The button opens the event's link, if it has one.
class MarketingPopupController : public EventPopupHost {
 public:
  MarketingPopupController() : EventPopupHost("marketing popup") {}

  void SetData(const IEventData& data) override;

 private:
  void CTAClickHandler() override;

  std::string url;
};

}  // namespace Pelzo::Casino
