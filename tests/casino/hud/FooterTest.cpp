#include "casino/hud/footer/FooterController.h"
#include "tests/casino/LobbyStage.h"
#include "tests/support/Gestures.h"

namespace Pelzo::Casino {

struct MadeUpGoodieBag : Component, IGoodieBagModule {
  bool HasExpired() const override { return expired; }
  void UpdateData(const INetworkData&) override { ++messages; }
  bool expired = false;
  int messages = 0;
};
PELZO_REGISTER(MadeUpGoodieBag);

namespace {

class Footer : public LobbyStage {
 protected:
  Footer() {
    Author("Bag$b: { repeat: [A, B], components: [MadeUpGoodieBag] }", "bags");
    Deliver("StoreInventoryUpdate", R"({"coinStore": {}})");
  }

  Object& Bar(const std::string& path) const { return Part("Casino/FooterContainer/Footer/Body/" + path); }
  Object& Slot() const { return Bar("CoinsPlace/Promotion"); }
  MadeUpGoodieBag* Bag() const { return Slot().FindInChildren<MadeUpGoodieBag>(); }
  bool ShowsBag() const { return Slot().IsActive() && !Bar("CoinsPlace/BuyCoins").IsActive(); }
  void Progress(std::string_view module) {
    Deliver("PromoGoodieBagProgressUpdate", fmt::format(R"({{"topHudModule": "{}"}})", module));
  }
};

TEST_F(Footer, AGoodieBagIsKeptWhileItsTemplateIsTheSameAndGivesWayToOneThatIsMissing) {
  LogIn();
  Progress("bags/BagA");
  Progress("bags/BagA");
  EXPECT_EQ(Bag()->messages, 2);
  Progress("bags/BagB");
  ASSERT_EQ(Slot().ChildCount(), 1);
  EXPECT_EQ(Bag()->messages, 1);
  EXPECT_TRUE(ShowsBag());

  Progress("bags/BagC");
  EXPECT_TRUE(TookError("BagC"));
  EXPECT_FALSE(ShowsBag());
}

TEST_F(Footer, AGoodieBagStaysWhereAnUpdateLeavesOutItsTemplateAndNoneComesFromThat) {
  LogIn();
  Deliver("PromoGoodieBagProgressUpdate");
  EXPECT_FALSE(ShowsBag());
  Progress("bags/BagA");
  Deliver("PromoGoodieBagProgressUpdate");
  ASSERT_TRUE(ShowsBag());
  EXPECT_EQ(Bag()->messages, 2);
}

TEST_F(Footer, AGoodieBagThatEndedDuringAGameIsGoneAfterIt) {
  LogIn();
  Progress("bags/BagA");
  EnterGame();
  EXPECT_FALSE(Bar("..").IsActive());
  Bag()->expired = true;
  Deliver("machine/exit");
  EXPECT_TRUE(Bar("CoinsPlace/BuyCoins").IsActiveInHierarchy());
  EXPECT_EQ(Bag(), nullptr);
}

TEST_F(Footer, AGoodieBagStepsAsideForALoginAndComesBackUnlessThatWasAnotherPlayers) {
  LogIn();
  for (const auto& [reply, comesBack] : {std::pair{"account/login/auto", true}, {"account/login/guest", false}}) {
    Progress("bags/BagA");
    lobby.Logins.StartedEvent();
    EXPECT_FALSE(ShowsBag());
    Deliver(reply);
    lobby.Logins.FailedEvent();
    EXPECT_EQ(ShowsBag(), comesBack) << reply;
  }
}

TEST_F(Footer, ATapOnAButtonActsThoughItAlsoClosesAMenu) {
  LogIn();
  int clicks = 0;
  Bar("..").Find<FooterController>()->BuyCoinsClickEvent += {this, [&] { ++clicks; }};
  Object& coins = Bar("CoinsPlace/BuyCoins");
  Settle();
  Tap(Part("Casino/TopHudContainer/TopHud/Body/Settings"));
  Settle();
  Tap(coins);
  Settle();
  EXPECT_EQ(clicks, 1);
  EXPECT_FALSE(Part("Casino/TopHudContainer/SettingsMenu").IsActive());
}

TEST_F(Footer, ItsButtonsRestBehindADialog) {
  LogIn();
  Progress("bags/BagA");
  int clicks = 0;
  Bar("..").Find<FooterController>()->BuyCoinsClickEvent += {this, [&] { ++clicks; }};
  lobby.Dialogs.Show(DialogType::PromoLinkExpired);
  Bag()->ModuleClickedEvent();
  EXPECT_FALSE(Bar("Gifts").Find<FooterButton>()->EnabledState());
  Answer();
  Bag()->ModuleClickedEvent();
  EXPECT_EQ(clicks, 1);
}

TEST_F(Footer, ANewPlayerIsPointedAtOneThingAfterAnother) {
  LogIn(R"({"isNewPlayer": true})");
  const auto pointers = [&] {
    return std::vector{Bar("GiftsHint").IsActive(), Bar("HourlyBonusHint").IsActive(),
                       Part("Casino/TopHudContainer/TopHud/Body/StoreHint").IsActive()};
  };
  EXPECT_EQ(pointers(), (std::vector{true, false, false}));
  lobby.Hints.Complete(Hint::Gifts);
  EXPECT_EQ(pointers(), (std::vector{false, true, false}));
  lobby.Hints.Complete(Hint::HourlyBonus);
  EXPECT_EQ(pointers(), (std::vector{false, false, true}));
  Tap(Part("Casino/TopHudContainer/TopHud/Body/StoreHint/Body/Bubble"));
  EXPECT_EQ(pointers(), (std::vector{false, false, false}));
}

}  // namespace
}  // namespace Pelzo::Casino
