#include "casino/lobby/LobbyView.h"
#include "model/events/ClientEvents.h"
#include "sandbox/Samples.h"
#include "tests/casino/lobby/FakeView.h"
#include "toolkit/popups/SubComponentManager.h"

namespace Pelzo::Casino {
namespace {

using testing::ElementsAre;
using Popups = LobbyWithFakes;

TEST_F(Popups, TwoInARowShareOneBackdropAndEachBringsItsCoinsAsItGoes) {
  int opened = 0, finished = 0;
  BalanceTally tally;
  host.PopupOpenedEvent += {this, [&] { ++opened; }};
  host.PopupQueueFinishedEvent += {this, [&] { ++finished; }};
  lobby.Balance.BalanceEvent += {this, [&](std::int64_t, const BalanceTally& how) { tally = how; }};
  DeliverEvent("WelcomeBonusPromo", R"({"coins": 300})");
  DeliverEvent("PurchaseCoins", R"({"delivered": {"coins": 100}})");
  DeliverEvent("PurchaseCoins", R"({"delivered": {"coins": 100}})");
  LogIn();
  EXPECT_EQ(Up(), LobbyView::PurchaseAnimation);
  ASSERT_EQ(sent.size(), 2u);
  EXPECT_EQ(sent[1].Int("params.passThrough.n"), 3);
  EXPECT_EQ(lobby.Balance.Shown(), 500);
  EXPECT_FALSE(state.Idle || Allows(Control::TopHud) || Allows(Control::Carousel) || Allows(Control::Notices));

  View(LobbyView::PurchaseAnimation).Hide();
  EXPECT_FALSE(AdvanceUntil([&] { return !IsDimmed() || Allows(Control::Footer); }, 2));
  EXPECT_EQ(Up(), LobbyView::WelcomeOffers);
  EXPECT_EQ(lobby.Balance.Shown(), 700);
  EXPECT_TRUE(tally.playSounds && tally.showOverlay);
  EXPECT_FLOAT_EQ(lobby.Music.audioLobbyMusic.Volume(), 0.4f);

  CloseAll();
  Settle();
  EXPECT_EQ(lobby.Balance.Shown(), 1000);
  EXPECT_FALSE(tally.playSounds || tally.showOverlay);
  EXPECT_FLOAT_EQ(lobby.Music.audioLobbyMusic.Volume(), 0.8f);
  EXPECT_TRUE(IsFreeInLobby());
  EXPECT_EQ(std::pair(opened, finished), std::pair(2, 1));
}

// A count that began anew would fall behind the overlay's, and the balance would seem to drop.
TEST_F(Popups, NeitherANewSessionNorOneWithoutCoinsCountsTheLastCoinsAnew) {
  DeliverEvent("PurchaseCoins", R"({"delivered": {"coins": 100}})");
  DeliverEvent("TriggerStickerCardPopup");
  LogIn();
  View(LobbyView::PurchaseAnimation).Hide();
  Settle();
  ASSERT_EQ(lobby.Balance.Shown(), 1000);
  int counts = 0;
  lobby.Balance.BalanceEvent += {this, [&](std::int64_t, const BalanceTally&) { ++counts; }};
  Deliver("account/authenticate");
  EXPECT_THAT(CloseAll(), ElementsAre(LobbyView::PromoStickerCard));
  EXPECT_EQ(counts, 0);
}

TEST_F(Popups, PurchasedCoinsAreHeardEvenIfANewSessionHasBegunToCountThem) {
  DeliverEvent("PurchaseCoins", R"({"delivered": {"coins": 100}})");
  LogIn();
  Deliver("account/authenticate");
  ASSERT_EQ(lobby.Balance.Shown(), 1000);
  bool isHeard = false;
  lobby.Balance.BalanceEvent += {this, [&](std::int64_t, const BalanceTally& how) { isHeard = how.playSounds; }};
  CloseAll();
  EXPECT_TRUE(isHeard);
}

TEST_F(Popups, EveryEventOfTheServerWithAPopupFindsItsViewAndIsAcknowledged) {
  using enum LobbyView;
  // By the beginning of the event's name.
  const std::vector<std::pair<std::string, LobbyView>> expected{
      {"AccountMergeReward", Rewards},
      {"BigWinEvent", BigWin},
      {"EmailVerified", Rewards},
      {"GDRP", Privacy},
      {"GameUnlocked", SlotUnlocks},
      {"LevelUp", PlayerLevelUp},
      {"NewClientVersionAvailable", AppUpdateAvailable},
      {"PopupOpenToAllPromo", OpenToPublic},
      {"ProgressiveJackpotHit", JackpotWin},
      {"PromoLinkClaimed", WelcomeOffers},
      {"Purchase", PurchaseAnimation},
      {"PushNotificationsEnable", PushNotificationsEnable},
      {"TournamentComplete", Tournament},
      {"TriggerBonusGameSharePopup", BonusGameShare},
      {"TriggerDailyBonus", DailyBonus},
      {"TriggerDealPopup", Deal},
      {"TriggerMarketingPopup", Marketing},
      {"TriggerProgressiveBetSelector", ProgressiveBetSelector},
      {"TriggerPromoBOGO", BogoPromo},
      {"TriggerPromoBonusRush", PromoBonusRush},
      {"TriggerPromoGoodieBag", PromoGoodieBag},
      {"TriggerPromoInviteFriends", PromoInviteFriends},
      {"TriggerPromoPigsInSpace", PromoPigsInSpace},
      {"TriggerPromoSpinToWin", PromoSpinToWin},
      {"TriggerPromoXPKapowBonanza", PromoXPKapowBonanza},
      {"TriggerRateUsPopup", Rating},
      {"TriggerSalePopup", Sales},
      {"TriggerStickerCardPopup", PromoStickerCard},
      {"VIPLevelUp", VipStatusUpgrade},
      {"WelcomeBonusPromo", WelcomeOffers}};
  const std::set<std::string> others{"DeeplinkIntoLocation", "FreeCoinsOffer",   "NewClientVersionRequired",
                                     "PromoLinkError",       "PromoLinkExpired", "TriggerOnboardingPopup"};
  LoadBundle("casino_promo_spintowin");
  LogIn(R"({"player": {"coins": 900000000000}})");
  lobby.Model.Player()->FacebookConnected = true;
  for (const auto& file : std::filesystem::directory_iterator(Sandbox::SamplesFolder() / "events")) {
    const std::string name = file.path().stem();
    if (others.contains(name)) continue;
    sent.clear();
    host.UpdateData(
        Received(Sandbox::SampleText("events/" + name, R"({"data": {"machineId": "Gems", "machines": []}})")));
    if (!Up()) EnterGame();
    const auto shown = CloseAll();
    ASSERT_EQ(shown.size(), 1u) << name;
    EXPECT_EQ(sent.size(), 1u) << name;
    const auto row = std::ranges::find_if(expected, [&](const auto& each) { return name.starts_with(each.first); });
    ASSERT_NE(row, expected.end()) << name << " needs a row.";
    EXPECT_EQ(shown[0], row->second) << name;
    Deliver("machine/exit");
  }
}

TEST_F(Popups, AnEventWithoutAViewIsDroppedUnansweredAndTheNextShows) {
  LogIn();
  host.SuppressEventQueueExecution();
  DeliverEvent("FreeCoinsOffer");
  DeliverEvent("GameUnlocked", R"({"machineId": "Gems", "type": "ComingSoon"})");
  DeliverEvent("DeeplinkIntoLocation", R"({"action": "LaunchGame", "machineId": "Unlisted"})");
  DeliverEvent("NewClientVersionAvailable");
  host.AllowEventQueueExecution();
  EXPECT_THAT(CloseAll(), ElementsAre(LobbyView::AppUpdateAvailable));
  EXPECT_THAT(TakeAsked(), ElementsAre("send event/acknowledge"));
  EXPECT_TRUE(IsFreeInLobby());
}

TEST_F(Popups, AnEventWhoseAcknowledgementWasLostIsAcknowledgedAgainAndNotShownTwice) {
  const auto push = [&](std::string_view command, int id) {
    Deliver(command, R"({"delivered": {"coins": 100}})",
            fmt::format(R"({{"type": "EVENT", "requestId": "push {0}", "passThrough": {{"n": {0}}}}})", id));
  };
  LogIn();
  host.SuppressEventQueueExecution();
  for (const int id : {1, 2}) push("PurchaseCoins", id);
  host.AllowEventQueueExecution();
  EXPECT_THAT(CloseAll(), ElementsAre(LobbyView::PurchaseAnimation));
  sent.clear();
  for (const int id : {2, 1}) push("PurchaseCoins", id);
  EXPECT_EQ(lobby.Balance.Shown(), 1000);
  EXPECT_FALSE(Up());
  ASSERT_EQ(sent.size(), 2u);
  EXPECT_EQ(sent[1].Int("params.passThrough.n"), 1);

  // One that had no view was not acknowledged, and may find one later.
  int taken = 0;
  lobby.Queue.EventTakenEvent += {this, [&] { ++taken; }};
  for (int time = 0; time < 2; ++time) push("FreeCoinsOffer", 3);
  EXPECT_EQ(taken, 2);
  EXPECT_EQ(sent.size(), 2u);
}

TEST_F(Popups, ThousandsOfEventsWhoseHostHasNothingToShowAreAllAcknowledged) {
  struct EmptyHost : SubComponentManager {};
  lobby.Views.Create<EmptyHost>(LobbyView::Marketing);
  for (int i = 0; i < 2000; ++i) DeliverEvent("TriggerMarketingPopup");
  LogIn();
  EXPECT_EQ(sent.size(), 2000u);
  EXPECT_TRUE(IsFreeInLobby());
}

TEST_F(Popups, SuppressingTheQueueWithinTwoFramesKeepsItShut) {
  LogIn();
  host.SuppressEventQueueExecution();
  DeliverEvent("TriggerRateUsPopup");
  host.AllowEventQueueExecution();
  Step();
  host.SuppressEventQueueExecution();
  Settle();
  EXPECT_EQ(Up(), std::nullopt);
}

TEST_F(Popups, ADialogHoldsTheQueueAndItsEndDoesNotUnlockAPopupThatIsStillUp) {
  LogIn();
  DeliverEvent("PromoLinkExpired");
  DeliverEvent("TriggerRateUsPopup");
  Settle();
  EXPECT_EQ(Dialog(), DialogType::PromoLinkExpired);
  EXPECT_EQ(Up(), std::nullopt);
  Answer();
  EXPECT_EQ(Up(), LobbyView::Rating);

  host.HandleTransactionFailure("gold", "IAP_INIT_FAILED");
  Answer();
  EXPECT_FALSE(Allows(Control::TopHud) || Allows(Control::Footer));
  CloseAll();
  EXPECT_TRUE(IsFreeInLobby());
}

TEST_F(Popups, OneThatIsAskedForDuringAnAnimationWaitsForItsEndWithoutABackdrop) {
  LogIn();
  lobby.Queue.EventTakenEvent += {this, [] { CasinoModel::SetWaitOnAnimation(true); }};
  DeliverEvent("TriggerPromoSpinToWinAchievedPopup");
  Settle();
  EXPECT_FALSE(Up() || IsDimmed() || Allows(Control::TopHud));
  CasinoModel::SetWaitOnAnimation(false);
  Step();
  EXPECT_TRUE(IsDimmed());
  EXPECT_THAT(CloseAll(), ElementsAre(LobbyView::PromoSpinToWin));
  EXPECT_TRUE(IsFreeInLobby());
}

TEST_F(Popups, ShowingAnotherHidesTheFirstAndOnlyTheLastOneEndsTheRun) {
  LogIn();
  lobby.Actions.ShowCoinStore();
  Settle();
  lobby.Actions.ShowCoinStore();
  EXPECT_EQ(View(LobbyView::CoinStore).VisualState(), ComponentState::Shown);
  lobby.Actions.ShowDeal();
  Settle();
  EXPECT_EQ(Up(), LobbyView::Deal);
  EXPECT_TRUE(IsDimmed() && !state.Idle);
  CloseAll();
  EXPECT_TRUE(IsFreeInLobby());
}

TEST_F(Popups, ARunWhoseNextPopupIsTakenAwayStillEnds) {
  LogIn();
  lobby.Actions.ShowCoinStore();
  lobby.Queue.Add(TriggerGiftingPopupEvent());
  lobby.Purchases.MakePurchase("gold", "store.gold");
  CloseAll();
  Deliver("PurchaseValidationSuccess");
  Advance(5);
  EXPECT_TRUE(IsFreeInLobby());
}

}  // namespace
}  // namespace Pelzo::Casino
