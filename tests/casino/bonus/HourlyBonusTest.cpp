#include "casino/bonus/hourly/PeriodicBonusWidget.h"
#include "tests/casino/OfferStage.h"

namespace Pelzo::Casino {
namespace {

using testing::Contains;
using testing::HasSubstr;
using testing::Not;

class HourlyButtons : public OfferStage {
 protected:
  HourlyButtons() {
    lobby.Views.MessageEvent += {&widget, &PeriodicBonusWidget::UpdateData};
    widget.CollectPeriodicBonusEvent += {this, [this] { heard += "collect "; }};
    widget.PurchasePeriodicBonusEvent +=
        {this, [this](const std::string& id, const std::string&) { heard += id + " "; }};
    widget.Show();
    Deliver("account/login/email", fmt::format(R"({{"serverTime": {}}})", Start));
  }

  void DueIn(int seconds) {
    Deliver("HourlyBonusUpdate", fmt::format(R"({{"collectTime": {}, "total": 100000}})", In(seconds)));
  }
  void OfferBooster(bool offered) {
    Deliver("StoreInventoryUpdate", offered ? fmt::format(R"({{"hourlyBonus": {}}})", Product("boost", "5.00")) : "{}");
  }

  PeriodicBonusWidget& widget = Place<PeriodicBonusWidget>("casino_elements_2/PeriodicBonus_Panel", &Part("Toasts"));
  std::string heard;
};

TEST_F(HourlyButtons, AClickBuysTheBoosterWhileTheClockRunsAndThenCollectsUnlessASpinIsUnderWay) {
  OfferBooster(true);
  DueIn(8);
  EXPECT_EQ(TextOf("Footer/Price"), "$5");
  Choose("PeriodicBonus_Panel/Watch");
  Choose("PeriodicBonus_Panel/Offer");
  Advance(5);
  Choose("PeriodicBonus_Panel/Collect/Coins");
  const auto& face = *widget.Owner().FindChild("Body/Bonus/Body/Booster/Collect/Slab")->Find<OpacityGroup>();
  EXPECT_EQ(face.opacity, 1);
  widget.DisableAllInteraction();
  EXPECT_LT(face.opacity, 1);
  Choose("PeriodicBonus_Panel/Collect/Coins");
  EXPECT_EQ(heard, "boost boost collect ");
}

TEST_F(HourlyButtons, ABoosterThatIsWithdrawnIsNotSoldAndTheCoinsStillComeDue) {
  DueIn(-5);
  EXPECT_FALSE(Seen("Footer/Collect"));
  EXPECT_TRUE(Seen("PeriodicBonus_Panel/Plain/Collect"));

  OfferBooster(true);
  DueIn(8);
  OfferBooster(false);
  Choose("Footer/Time");
  Choose("PeriodicBonus_Panel/Watch");
  EXPECT_EQ(heard, "");
  EXPECT_THAT(TakeAsked(), Not(Contains(HasSubstr("boost"))));

  Advance(5);
  Choose("Footer/Collect");
  EXPECT_THAT(TakeAsked(), Contains("send minigame/play/HourlyBonusMinigame"));
}

TEST_F(HourlyButtons, ARushIsMarkedUntilItEndsAlsoOnAButtonThatWasAway) {
  widget.Hide();
  Settle();
  Deliver("TriggerPromoBonusRushInfoPopup", fmt::format(R"({{"expiryTime": {}}})", In(6)));
  EXPECT_TRUE(Seen("Footer/Rush"));
  Advance(3);
  widget.Show();
  Step();
  EXPECT_TRUE(Seen("PeriodicBonus_Panel/Rush"));
  Advance(4);
  EXPECT_FALSE(Seen("Rush"));
}

}  // namespace

}  // namespace Pelzo::Casino
