#include "casino/lobby/LobbyView.h"
#include "tests/casino/ViewStage.h"

namespace Pelzo::Casino {
namespace {

using testing::Contains;
using testing::HasSubstr;

class EventPopups : public ViewStage {
 protected:
  EventPopups() { LogIn(R"({"player": {"coins": 9000000000}})"); }

  void HitJackpot(std::string_view offerAsset, double price = 4.99) {
    EnterGame();
    Present("ProgressiveJackpotHit", fmt::format(R"({{
      "player": {{"coins": 9000000700}},
      "assetId": "casino_progressivejackpots/Popup_JackpotWin", "byTrigger": {{"GameTriggered": {{"Grand": {{"amount": 700}}}}}},
      "jackpotPowerUp": {{"assetId": "{}", "product": {{"id": "boost", "storeId": "shop.boost",
        "priceList": {{"USD": {{"amount": {}}}}}}}}}}})",
                                                 offerAsset, price));
    TakeAsked();
  }
};

TEST_F(EventPopups, ALevelUpIsFilledAnewAndShowsABetOnlyWhenOneOpens) {
  Deliver("Update", R"({"player": {"vipLevel": "Gold"}})");
  EnterGame();
  Present("LevelUp", R"({"endLevel": 4, "totalCoinRewards": 40000, "betStopUnlocked": 180000})");
  EXPECT_EQ(TextOf("Popup_LevelUp/Points/Caption"), "YOUR VIP TIER: Gold");
  EXPECT_EQ(TextOf("Popup_LevelUp/MaxBet/Name"), "180,000");
  TapOn("Popup_LevelUp/CTA");

  Present("LevelUp", R"({"endLevel": 5, "totalCoinRewards": 5000000000})");
  EXPECT_EQ(TextOf("Popup_LevelUp/Level"), "5");
  EXPECT_EQ(TextOf("Popup_LevelUp/Coins/Name"), "+5,000,000,000");
  EXPECT_FALSE(Shows("Popup_LevelUp/MaxBet"));
}

TEST_F(EventPopups, APopupReportsThatItsEventOpenedItEvenIfTheHostChoosesItLate) {
  LoadBundle("casino_deal_default");
  Deliver("StoreInventoryUpdate",
          R"({"dealButton": {"assetId": "casino_deal_default/Popup_Deal", "expiryTime": 9e15}})");
  for (const auto& [event, view] : {std::pair{"TriggerDailyBonus", LobbyView::DailyBonus},
                                    {"TriggerDealPopup", LobbyView::Deal},
                                    {"TriggerRateUsPopup", LobbyView::Rating}}) {
    server.sent.clear();
    Present(event);
    const auto opened = std::ranges::find(
        server.sent, "ui_opened", [](const INetworkData& request) { return request.Text("params.event_name"); });
    ASSERT_NE(opened, server.sent.end()) << event;
    EXPECT_TRUE(opened->Bool("params.event_params.auto_open")) << event;
    lobby.Views.Hide(view);
    Settle();
  }
}

TEST_F(EventPopups, AnEventWithoutItsTemplateIsSkippedAndTheQueueGoesOn) {
  EnterGame();
  DeliverEvent("BigWinEvent", R"({"type": "UnheardOfWin", "amountWon": 5})");
  Present("LevelUp", R"({"endLevel": 2})");
  EXPECT_TRUE(TookError("Unable to find big win asset casino_winevents/WinEvent_"));
  errors.clear();
  EXPECT_TRUE(Shows("Popup_LevelUp"));
}

TEST_F(EventPopups, AnUnlockedGameIsLaunchedOnceAndItsPopupStaysUntilItHasLoaded) {
  Author("Popup_SlotUnlock_Gems: { template: Popup_SlotUnlock }", "casino_games_unlockpopup_gems");
  Present("GameUnlocked", R"({"machineId": "Gems", "type": "Slot"})");
  TakeAsked();
  Tap(Seen("Popup_SlotUnlock_Gems/CTA"));
  TapOn("Popup_SlotUnlock_Gems/CTA");
  EXPECT_EQ(TakeAsked(), Texts{"launch Gems"});
  Advance(10);
  EXPECT_TRUE(Shows("Popup_SlotUnlock_Gems"));

  host.GameLoaded("Gems");
  Settle();
  EXPECT_FALSE(Shows("Popup_SlotUnlock_Gems"));
}

TEST_F(EventPopups, HastyTapsOnTheLastPopupDoNotAnswerTheNext) {
  Author("Popup_SlotUnlock_Gems: { template: Popup_SlotUnlock }", "casino_games_unlockpopup_gems");
  EnterGame();
  DeliverEvent("LevelUp", R"({"endLevel": 2})");
  Present("GameUnlocked", R"({"machineId": "Gems", "type": "Slot"})");
  const Spot collect = Seen("Popup_LevelUp/CTA");
  Tap(collect);
  ASSERT_TRUE(AdvanceUntil([&] { return Shows("Popup_SlotUnlock_Gems"); }, 2));
  TakeAsked();

  Advance(0.4);
  Tap(Seen("Popup_SlotUnlock_Gems/CTA"));
  Advance(0.3);
  Tap(collect);
  EXPECT_EQ(TakeAsked(), Texts{});
  Advance(0.6);
  TapOn("Popup_SlotUnlock_Gems/CTA");
  EXPECT_NE(TakeAsked(), Texts{});
}

TEST_F(EventPopups, HastyTapsOnTheLastPopupDoNotReachWhatLiesBeneath) {
  EnterGame();
  Present("LevelUp", R"({"endLevel": 2})");
  Tap(Seen("Popup_LevelUp/CTA"));
  Advance(0.4);
  ASSERT_FALSE(Shows("Popup_LevelUp"));
  TapOn("TopHud/Settings");
  EXPECT_FALSE(Shows("SettingsMenu/Sound"));
  TapOn("TopHud/Settings");
  EXPECT_TRUE(Shows("SettingsMenu/Sound"));
  TapOn("TopHud/Settings");

  host.HandleTransactionFailure("gold", "");
  Settle();
  Tap(Seen("Dialogs/Accept"));
  Advance(0.4);
  TapOn("TopHud/Settings");
  EXPECT_FALSE(Shows("SettingsMenu/Sound"));
}

TEST_F(EventPopups, HintsAndNewsThatNobodyAnswersCloseByThemselves) {
  Author("Popup_SlotUnlock_Gems: { template: Popup_SlotUnlock }", "casino_games_unlockpopup_gems");
  EnterGame();
  for (const auto& [event, data] : {std::pair{"GameUnlocked", R"({"machineId": "Gems", "type": "Slot"})"},
                                    {"TriggerOnboardingPopup", R"({"type": "CoinburstTournaments"})"},
                                    {"TriggerOnboardingPopup", R"({"type": "FacebookLike"})"},
                                    {"NewClientVersionAvailable", "{}"}}) {
    Present(event, data);
    EXPECT_TRUE(lobby.Run.IsPresenting()) << data;
    Advance(8);
    EXPECT_FALSE(lobby.Run.IsPresenting()) << data;
  }
}

TEST_F(EventPopups, OneOpenGameIsLaunchedAndSeveralAreOnlyAnnounced) {
  LoadBundle("casino_promo_opentoall");
  for (const auto& [popup, launches] :
       {std::pair{"Popup_OpenToAll_Multiple", false}, {"Popup_OpenToAll_Single", true}}) {
    Present("PopupOpenToAllPromo",
            fmt::format(R"({{"assetId": "casino_promo_opentoall/{}", "machines": ["Gems", "Dice"]}})", popup));
    TakeAsked();
    TapOn(std::string(popup) + "/CTA");
    EXPECT_EQ(TakeAsked(), launches ? Texts{"launch Gems"} : Texts{});
    EXPECT_FALSE(Shows(popup));
  }
}

TEST_F(EventPopups, AVerificationShowsOnlyItsOwnResultAndCanBeDismissed) {
  const std::map<std::string, std::string> pages{{"Verified", "Verified"},
                                                 {"AlreadyVerified", "AlreadyVerified"},
                                                 {"AccountNotFound", "Failed"},
                                                 {"MalformedData", "Failed"},
                                                 {"VerifiedOtherAccount", "OtherAccount"}};
  const std::string popup = "Popup_Reward_EmailVerification/";
  for (const auto& [result, page] : pages) {
    Present("EmailVerified", fmt::format(R"({{"type": "{}", "coinReward": 100000}})", result));
    for (const auto& [_, other] : pages) EXPECT_EQ(Shows(popup + other), other == page) << result;
    if (result == "Verified") {
      EXPECT_EQ(TextOf(popup + "Coins"), "<sprite name=\"Coin\">100,000");
    }
    TapOn(popup + "CTA");
    EXPECT_FALSE(lobby.Run.IsPresenting());
  }
}

TEST_F(EventPopups, AHintLeadsToItsFeature) {
  Present("TriggerOnboardingPopup", R"({"type": "VIPBenefits"})");
  TapOn("Popup_Onboarding_VipBenefits/CTA");
  EXPECT_TRUE(Shows("Popup_VipRewards"));
}

TEST_F(EventPopups, AJackpotWithAnOfferHasNoButtonsUntilThatWasDismissedAndItsCoinsShowOnceItHasGone) {
  HitJackpot("casino_progressivejackpots/Overlay_PowerUp");
  EXPECT_EQ(lobby.Balance.Shown(), 9'000'000'000);
  EXPECT_FALSE(Shows("Popup_JackpotWin/CTA") || Shows("Popup_JackpotWin/Close"));
  Advance(4);
  TapOn("Overlay_PowerUp/Dismiss");
  EXPECT_TRUE(IsEnabled("Popup_JackpotWin/Close"));
  TapOn("Popup_JackpotWin/CTA");
  EXPECT_FALSE(Shows("Popup_JackpotWin"));
  EXPECT_EQ(lobby.Balance.Shown(), 9'000'000'700);
  EXPECT_EQ(TakeAsked(), Texts{});
}

TEST_F(EventPopups, AJackpotsOfferIsBoughtByItsIds) {
  HitJackpot("casino_progressivejackpots/Overlay_PowerUp");
  Advance(4);
  TapOn("Overlay_PowerUp/CTA");
  EXPECT_EQ(TakeAsked(), Texts{"buy boost shop.boost"});
}

TEST_F(EventPopups, AJackpotThatIsLeftAloneClosesWithOrWithoutAnOfferButNotUnderAFingerThatMoves) {
  for (const char* offer : {"casino_progressivejackpots/Overlay_PowerUp", "casino_progressivejackpots/Overlay_Gone"}) {
    HitJackpot(offer);
    for (int second = 0; second < 30; ++second) {
      MoveTo({100.f + second, 100}, With::Mouse);
      Advance(1);
    }
    EXPECT_TRUE(Shows("Popup_JackpotWin")) << offer;
    Advance(11);
    EXPECT_FALSE(Shows("Popup_JackpotWin")) << offer;
  }
  EXPECT_TRUE(TookError("Overlay_Gone"));
}

TEST_F(EventPopups, AJackpotWhoseOfferIsMissingCanBeClosedAtOnce) {
  HitJackpot("casino_progressivejackpots/Overlay_Gone");
  EXPECT_TRUE(TookError("Overlay_Gone"));
  TapOn("Popup_JackpotWin/Close");
  EXPECT_FALSE(Shows("Popup_JackpotWin"));
}

TEST_F(EventPopups, AJackpotsOfferWithoutAPriceIsNotMade) {
  HitJackpot("casino_progressivejackpots/Overlay_PowerUp", 0);
  Advance(4);
  EXPECT_FALSE(Shows("Overlay_PowerUp"));
  TapOn("Popup_JackpotWin/CTA");
  EXPECT_FALSE(Shows("Popup_JackpotWin"));
}

TEST_F(EventPopups, AJackpotTemplateThatWouldNeverShowItsOfferIsRefused) {
  EXPECT_THAT(
      [&] {
        Author(
            "Trap: { template: casino_progressivejackpots/Popup_JackpotWin, set: { ':Animator.machine': PanelPop } }");
      },
      testing::ThrowsMessage<std::exception>(HasSubstr("TriggerOverlayPromo")));
}

TEST_F(EventPopups, AChosenBetGoesToTheCabinet) {
  EnterGame();
  Present("TriggerProgressiveBetSelectorPopup",
          R"({"assetId": "casino_progressivejackpots/Popup_BetSelector", "bonusBetPremium": 1.5,
          "betStops": [{"index": 0, "totalWager": 100}, {"index": 4, "totalWager": 900}]})");
  TapOn("Popup_BetSelector/Choice1");
  EXPECT_THAT(cabinet.calls, Contains("SetBetIndex 4"));
  EXPECT_FALSE(Shows("Popup_BetSelector"));
}

}  // namespace
}  // namespace Pelzo::Casino
