#include "casino/sidepanels/CasinoWidgetController.h"
#include "casino/sidepanels/ProgressivePanelController.h"
#include "tests/casino/ViewStage.h"

namespace Pelzo::Casino {
namespace {

constexpr auto Hourly = "PeriodicBonus_Panel";
constexpr auto Jackpots = "BigActionJackpots_Panel";
constexpr auto Bag = "GoodieBag_Panel";
constexpr auto Meter = "SpinToWin_Panel_Multi";

class SideWidgets : public ViewStage {
 protected:
  SideWidgets() {
    LoadBundle("casino_promo_goodiebag");
    LoadBundle("casino_promo_spintowin");
    LogIn(R"({"serverTime": 1000000})");
  }

  void StartBag(int seconds = 3600) {
    Deliver("PromoGoodieBagProgressUpdate", fmt::format(R"({{"expiryTime": {}, "purchases": [],
      "topHudModule": "casino_promo_goodiebag/GoodieBag_Module", "widgetPanel": "casino_promo_goodiebag/GoodieBag_Panel"}})",
                                                        CasinoModel::ServerTime() + seconds * 1000));
  }

  static std::string SpinToWin(std::string_view widget, int spins = 3) {
    return fmt::format(
        R"({{"expiryTime": 9000000, "spinTarget": 25, "spinCount": {}, "panelAssetId": "casino_promo_spintowin/{}",
                          "assetId": "casino_promo_spintowin/Popup_Promo_SpinToWin_Multi_Progress"}})",
        spins, widget);
  }

  void StartSpinToWin() {
    Present("TriggerPromoSpinToWinProgressPopup", SpinToWin(Meter));
    TapOn("Popup_Promo_SpinToWin_Multi_Progress/Close");
  }

  Object& Body() const { return Part("Casino/SideWidgets/Widget_Panel/Body"); }
  bool Holds(std::string_view widget) const { return Body().FindChild(widget); }
  bool CanSwitch() const { return IsEnabled("Widget_Panel/Switch"); }

  std::string Shown() {
    Settle();
    std::string names;
    for (const Object* widget : Body().Children()) names += widget->IsActiveInHierarchy() ? widget->Name() : "";
    return names;
  }

  /// The widgets that so many switches bring.
  Texts Switch(int times) {
    Texts names;
    while (times-- > 0) {
      Tap(Seen("Widget_Panel/Switch"));
      names.push_back(Shown());
    }
    return names;
  }
};

TEST_F(SideWidgets, TheJackpotsComeFirstAndTheSwitchGoesRoundInTheOrderOfArrival) {
  StartBag();
  StartSpinToWin();
  Deliver("machine/info", R"({"casinoProgressiveActive": true})");
  EnterGame();
  EXPECT_EQ(Shown(), Jackpots);
  EXPECT_EQ(Switch(4), (Texts{Hourly, Bag, Meter, Jackpots}));

  lobby.Games.UnloadGameAndLaunchLobby();
  EXPECT_EQ(Shown(), "");
  Deliver("machine/info", R"({"casinoProgressiveActive": false})");
  EnterGame();
  EXPECT_EQ(Shown(), Meter);
  EXPECT_EQ(Switch(3), (Texts{Hourly, Bag, Meter}));
}

TEST_F(SideWidgets, AGoodieBagStaysWhereAnUpdateLeavesOutItsTemplate) {
  EnterGame();
  StartBag();
  Deliver("PromoGoodieBagProgressUpdate", R"({"goodieBagBalance": 700})");
  EXPECT_EQ(Switch(2), (Texts{Bag, Hourly}));
}

TEST_F(SideWidgets, AWidgetThatComesDuringASpinCanBeReachedAfterItUntilItExpires) {
  EnterGame();
  EXPECT_FALSE(CanSwitch());
  lobby.Spins.SpinSequenceStarted(10, false);
  StartBag(5);
  EXPECT_FALSE(CanSwitch());
  lobby.Spins.SpinSequenceComplete();
  EXPECT_EQ(Switch(1), Texts{Bag});

  Advance(5);
  EXPECT_EQ(Shown(), Hourly);
  EXPECT_FALSE(Holds(Bag));
  EXPECT_FALSE(CanSwitch());
}

TEST_F(SideWidgets, TheHourlyBonusIsCollectedOnlyBetweenSpins) {
  Deliver("HourlyBonusUpdate", R"({"collectTime": 5, "total": 100000})");
  EnterGame();
  lobby.Spins.SpinSequenceStarted(10, false);
  TapOn("Widget_Panel/Bonus");
  EXPECT_EQ(TakeAsked(), Texts{});
  lobby.Spins.SpinSequenceComplete();
  TakeAsked();
  TapOn("Widget_Panel/Bonus");
  EXPECT_EQ(TakeAsked(), Texts{"send minigame/play/HourlyBonusMinigame"});
}

TEST_F(SideWidgets, APromotionStepsAsideForALoginAndComesBackOnlyIfThatFails) {
  StartBag();
  EnterGame();
  lobby.Logins.StartedEvent();
  EXPECT_EQ(Shown(), Hourly);
  EXPECT_FALSE(CanSwitch());
  lobby.Logins.FailedEvent();
  EXPECT_EQ(Switch(1), Texts{Bag});

  lobby.Logins.StartedEvent();
  Deliver("account/authenticate");
  EXPECT_EQ(Shown(), Hourly);
  EXPECT_FALSE(Holds(Bag));
}

TEST_F(SideWidgets, APromotionThatALoginEndsAndBringsBackInOneFrameGetsANewWidget) {
  StartBag();
  lobby.Logins.StartedEvent();
  Deliver("account/authenticate");
  StartBag();
  Settle();
  EnterGame();
  EXPECT_EQ(Shown(), Bag);
}

TEST_F(SideWidgets, AShownWidgetHidesBeforeAnotherOfItsKindIsMade) {
  const std::string mystery = "SpinToWin_Mystery_Panel";
  StartSpinToWin();
  EnterGame();
  Deliver("PromoSpinToWinProgressUpdate", SpinToWin(mystery));
  EXPECT_TRUE(Holds(Meter));
  EXPECT_FALSE(Holds(mystery));
  EXPECT_EQ(Shown(), Hourly);
  EXPECT_FALSE(Holds(Meter));

  Deliver("PromoSpinToWinProgressUpdate", SpinToWin(mystery));
  EXPECT_EQ(Switch(2), (Texts{mystery, Hourly}));
}

TEST_F(SideWidgets, AWidgetThatIsEndedOutOfSightIsReplacedWithinTheFrame) {
  const std::string mystery = "SpinToWin_Mystery_Panel";
  StartBag();
  StartSpinToWin();
  Deliver("PromoSpinToWinProgressUpdate", SpinToWin(mystery));
  EnterGame();
  EXPECT_EQ(Switch(3), (Texts{Hourly, Bag, mystery}));

  // The next player has a bag too, and hears of it along with the login's reply.
  lobby.Logins.StartedEvent();
  Settle();
  Deliver("account/authenticate");
  StartBag();
  EXPECT_EQ(Shown(), Hourly);
  EXPECT_EQ(Switch(2), (Texts{Bag, Hourly}));
}

TEST_F(SideWidgets, APromotionThatEndsInTheLobbyLeavesNoWidgetBehind) {
  StartSpinToWin();
  EnterGame();
  lobby.Games.UnloadGameAndLaunchLobby();
  Settle();
  lobby.Actions.PromotionEndedEvent(ExpiringPromoTypes::SpinToWin);
  EXPECT_FALSE(Holds(Meter));
  EnterGame();
  EXPECT_EQ(Shown(), Hourly);
}

TEST_F(SideWidgets, AWidgetWithoutATemplateIsLeftOut) {
  Deliver("PromoSpinToWinProgressUpdate", SpinToWin("Gone"));
  Present("TriggerPromoSpinToWinProgressPopup", SpinToWin("Gone"));
  EXPECT_TRUE(TookError("Gone"));
  TapOn("Popup_Promo_SpinToWin_Multi_Progress/Close");
  EnterGame();
  EXPECT_EQ(Shown(), Hourly);
  EXPECT_FALSE(CanSwitch());
}

TEST_F(SideWidgets, TheProgressivePanelShowsItsPiecesSideBySide) {
  Author(
      "Plain: { components: [OpacityGroup, Animator: { machine: PanelFade }, ProgressivePanelController: { "
      "ComponentAnimator: . }] }");
  auto& panel = Place<ProgressivePanelController>("Plain", &Part("Casino"));
  lobby.Views.MessageEvent += {&panel, &ProgressivePanelController::UpdateData};
  panel.Show();
  EXPECT_TRUE(Shows("Plain/PeriodicBonus"));

  Deliver("machine/info", R"({"casinoProgressiveActive": false})");
  EXPECT_TRUE(Shows("Plain/ProgressiveJackpots_Module"));
  Deliver("machine/info");
  EXPECT_FALSE(Shows("Plain/ProgressiveJackpots_Module"));

  StartSpinToWin();
  StartSpinToWin();
  Deliver("PromoSpinToWinProgressUpdate", SpinToWin(Meter, 7));
  EXPECT_EQ(TextOf("Plain/SpinToWin_Module/Count"), "7 / 25");
  panel.RemovePromoSpinToWinWidget();
  EXPECT_FALSE(Shows("Plain/SpinToWin_Module"));
}

}  // namespace
}  // namespace Pelzo::Casino
