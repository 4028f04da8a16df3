#include <fmt/ranges.h>

#include "casino/promotions/goodiebag/PromoGoodieBagWidget.h"
#include "tests/casino/OfferStage.h"
#include "tests/support/Picture.h"

namespace Pelzo::Casino {
namespace {

using BagState = PromoGoodieBagStatusModule::GoodieBagState;

/// Both the footer's module and a widget follow the bag.
class GoodieBags : public OfferStage {
 protected:
  GoodieBags() {
    lobby.Views.MessageEvent += {&widget, &PromoGoodieBagWidget::UpdateData};
    widget.ClickEvent += {this, [this] { ++clicks; }};
    widget.PromoExpiredEvent += {this, [this] { ++expiries; }};
    widget.Show();
  }

  /// Each step is its last second from now, and its percentage.
  void Progress(const std::vector<std::pair<int, double>>& steps, int promotionSeconds = 600) {
    std::vector<std::string> purchases;
    for (const auto& [seconds, percent] : steps) {
      purchases.push_back(fmt::format(R"({{"expiryTime": {}, "bonusPercent": {}}})", In(seconds), percent));
    }
    Deliver("PromoGoodieBagProgressUpdate",
            fmt::format(R"({{"topHudModule": "casino_promo_goodiebag/GoodieBag_Module", "expiryTime": {},
                            "purchases": [{}], "goodieBagBalance": 12345}})",
                        In(promotionSeconds), fmt::join(purchases, ",")));
    Step();
  }
  void Reward() {
    DeliverEvent("TriggerPromoGoodieBagReward",
                 R"({"assetId": "casino_promo_goodiebag/Popup_Promo_GoodieBag_Reward", "coinReward": 700})");
  }

  auto Claims() const { return std::ranges::count(server.sent, "account/goodie/reward", &INetworkData::Command); }

  PromoGoodieBagWidget& widget = Place<PromoGoodieBagWidget>("casino_promo_goodiebag/GoodieBag_Panel", &Part("Toasts"));
  int clicks = 0, expiries = 0;
};

TEST_F(GoodieBags, ThePercentageFollowsTheScheduleAndEachBagIsClaimedOnce) {
  Progress({{-5, 50}, {3, 12.5}, {8, 25}});
  EXPECT_EQ(TextOf("GoodieBag_Module/Percent"), "+12.5%");
  Advance(5);
  EXPECT_EQ(TextOf("GoodieBag_Module/Percent"), "+25%");
  EXPECT_EQ(Claims(), 0);

  Advance(4);
  Deliver("account/goodie/reward", "{}", R"({"success": true})");
  Deliver("Anything");
  EXPECT_EQ(Claims(), 1);

  Progress({{2, 25}});
  Advance(3);
  EXPECT_EQ(Claims(), 2);
}

TEST_F(GoodieBags, ABagThatRanOutOfSightIsClaimedAtTheNextUpdate) {
  Progress({{2, 25}});
  widget.Owner().SetActive(false);
  Part("Casino").SetActive(false);
  Advance(3);
  EXPECT_EQ(Claims(), 0);
  Progress({});
  EXPECT_EQ(Claims(), 1);
}

TEST_F(GoodieBags, ABagThatIsPaidEarlyStaysClosedAndOneThatOutlastsThePromotionEndsIt) {
  Progress({{1, 25}});
  Reward();
  Progress({});
  EXPECT_EQ(widget.CurrentState(), BagState::Enabled);
  Advance(3);
  EXPECT_EQ(TextOf("Popup_Promo_GoodieBag_Reward/Figures"), "700");

  Progress({{9, 25}}, 2);
  Advance(4);
  EXPECT_EQ(expiries, 0);
  Reward();
  EXPECT_EQ(expiries, 1);
  EXPECT_TRUE(Seen("Footer/BuyCoins"));
}

TEST_F(GoodieBags, AClickLeadsToTheStoreOnlyWhileTheBagIsClosedAndOtherwiseTellsItsBalance) {
  Progress({});
  Choose("GoodieBag_Panel/Bag");
  EXPECT_EQ(clicks, 1);
  EXPECT_FALSE(Seen("GoodieBag_Panel/Tip"));

  Progress({{60, 25}});
  Choose("GoodieBag_Panel/Bag");
  EXPECT_EQ(clicks, 1);
  EXPECT_THAT(TextOf("GoodieBag_Panel/Balance"), testing::EndsWith(" 12,345"));
}

TEST_F(GoodieBags, TheFootersHintOfAGiftLeavesItsBalanceInView) {
  Progress({{60, 25}});
  Choose("GoodieBag_Module/Bag");
  const Vec2 besideTheCoin = Spot(*Seen("GoodieBag_Module/Tip")).point + Vec2(-60, -28);
  const Pixel tip = Picture().At(besideTheCoin);
  Part("Casino/FooterContainer/Footer/Body/GiftsHint").SetActive(true);
  EXPECT_EQ(Picture().At(besideTheCoin), tip);
}

TEST_F(GoodieBags, AWinIsCheeredOnlyWhenItsSpinIsOver) {
  const auto cheers = [&] { return Seen("GoodieBag_Panel/Status")->Find<Animator>()->IsIn("WinningSpin"); };
  Progress({{60, 25}});
  widget.DisableAllInteraction();
  Progress({{60, 25}});
  EXPECT_FALSE(cheers());
  widget.EnableAllInteraction();
  EXPECT_TRUE(cheers());
  Settle();
  EXPECT_FALSE(cheers());
}

}  // namespace

}  // namespace Pelzo::Casino
