#pragma once

#include "casino/promotions/popups/PromoPopups.h"

// The four presents that a player may be welcomed with.

namespace Pelzo::Casino {

class WelcomeOfferCoins : public CoinRewardPopup {};
class WelcomeOfferGame : public PopupCTAComponent {};

class WelcomeOfferVIP : public PopupCTAComponent {
 public:
  static void Describe(Description<WelcomeOfferVIP>& d);

  void SetData(const IEventData& data) override;

 private:
  PatternText VIPTxt;
};

/// The panel of one tier, with a button of its own.
class WelcomeOfferVIPUpgrade : public Component {
 public:
  static void Describe(Description<WelcomeOfferVIPUpgrade>& d);

  Event<> OnClick;

 protected:
  void EnableStep() override;

 private:
  Ref<Pressable> CTAButton;
};

class WelcomeOfferTierUpgrade : public PopupCTAComponent {
 public:
  static void Describe(Description<WelcomeOfferTierUpgrade>& d);

  void SetData(const IEventData& data) override;

 protected:
  void EnableStep() override;

 private:
  /// From Bronze upwards.
  std::vector<Ref<WelcomeOfferVIPUpgrade>> tiers;
};

}  // namespace Pelzo::Casino
