#include "casino/lobby/LobbyView.h"
#include "tests/casino/lobby/FakeView.h"

namespace Pelzo::Casino {
namespace {

using testing::ElementsAre;

class Spins : public LobbyWithFakes {
 protected:
  Spins() {
    LogIn();
    EnterGame();
    Deliver("machine/spin",
            R"({"spinResult": {"Location": {"Scene": "BaseGame"}, "NextLocation": {"Scene": "BaseGame"}}})");
    cabinet.calls.clear();
  }
};

TEST_F(Spins, TheBalanceDropsByTheWagerAndCountsUpWithTheRollUp) {
  constexpr std::int64_t Wager = 5'000'000'000;
  float duration = -1;
  lobby.Balance.BalanceEvent += {this, [&](std::int64_t, const BalanceTally& tally) { duration = tally.duration; }};
  SetCoins(Wager + 7);
  ASSERT_TRUE(host.CheckSpinCanBePerformed(Wager, false));
  host.SpinSequenceStarted(Wager, false);
  SetCoins(507);
  EXPECT_EQ(std::pair(lobby.Balance.Shown(), duration), std::pair(std::int64_t{7}, 0.f));
  EXPECT_FALSE(state.Idle || Allows(Control::Home) || Allows(Control::SideWidgets) || Allows(Control::Leaderboard));

  host.UpdateCoinBalance(3);
  host.UpdateTournamentScore();
  EXPECT_EQ(std::pair(lobby.Balance.Shown(), duration), std::pair(std::int64_t{507}, 3.f));
  EXPECT_TRUE(Allows(Control::Leaderboard) && !state.Idle);
  host.SpinSequenceComplete(true);
  EXPECT_EQ(duration, 3) << "A press that cuts the roll-up short leaves the balance to its count.";
  Advance(2);
  EXPECT_TRUE(state.Idle && Allows(Control::Home) && Allows(Control::SideWidgets));
  EXPECT_FLOAT_EQ(lobby.Music.audioGameMusic.Volume(), 0.2f);

  host.SpinSequenceStarted(Wager, true);
  EXPECT_EQ(lobby.Balance.Shown(), 507);
}

TEST_F(Spins, AStakeIsTakenBackWhenTheReplyHasWaitedForContentUntilAfterTheRollUp) {
  host.SpinSequenceStarted(100, false);
  host.UpdateCoinBalance(1);
  Deliver("machine/spin", R"({"player": {"coins": 940}})");
  EXPECT_EQ(lobby.Balance.Shown(), 940);
}

TEST_F(Spins, AStakeStaysGoneWhileItsReplyWaitsForContentThoughTheNextSpinIsRefusedAndThePlayerLeaves) {
  host.SpinSequenceStarted(600, false);
  host.UpdateCoinBalance(1);
  host.SpinSequenceComplete(true);
  // Only a win of which the lobby has yet to hear can pay for this one, so that is no error.
  host.SpinSequenceStarted(600, false);
  Refuse("machine/spin");
  EXPECT_EQ(lobby.Balance.Shown(), 400);
  lobby.Games.QuitGame();
  EXPECT_EQ(lobby.Balance.Shown(), 400);
  Deliver("machine/spin", R"({"player": {"coins": 5400}})");
  EXPECT_EQ(lobby.Balance.Shown(), 5400);
}

TEST_F(Spins, AReplyThatHasWaitedForContentNeverLowersTheBalanceByCoinsThatFollowWithTheNext) {
  host.SpinSequenceStarted(100, false);
  host.UpdateCoinBalance(0);
  host.WitholdCoinsFromPlayerBalance(50);
  Deliver("machine/spin", R"({"player": {"coins": 900}})");
  EXPECT_EQ(lobby.Balance.Shown(), 900);
}

TEST_F(Spins, QueuedAndWithheldCoinsAreLeftOutButNeverShowBelowZero) {
  host.SuppressEventQueueExecution();
  DeliverEvent("LevelUp", R"({"totalCoinRewards": 300})");
  host.WitholdCoinsFromPlayerBalance(200);
  host.UpdateCoinBalance(0);
  EXPECT_EQ(lobby.Balance.Shown(), 500);
  ASSERT_TRUE(host.CheckSpinCanBePerformed(600, false));
  host.SpinSequenceStarted(600, false);
  EXPECT_EQ(lobby.Balance.Shown(), 0);
  EXPECT_TRUE(TookError(
      "balance < 0 = -100; Coins = 1000, TotalCoinsFromQueuedEvents = 300, CoinsWitheldByGame = 200, wager = 600"));
  host.SpinSequenceComplete(true);
  Deliver("account/authenticate");
  EXPECT_EQ(lobby.Balance.Shown(), 500);
}

TEST_F(Spins, StakedCoinsOfAnAwardThatIsStillToShowAreReportedAtALoginButNotWithEachMessage) {
  DeliverEvent("WelcomeBonusPromo", R"({"coins": 900})");
  host.SpinSequenceStarted(200, false);
  SetCoins(800);
  host.SpinSequenceComplete(true);
  EXPECT_TRUE(TookError("balance < 0 = -100"));
  for (int i = 0; i < 3; ++i) Deliver("Update");
  EXPECT_EQ(lobby.Balance.Shown(), 0);
  ASSERT_TRUE(errors.empty());

  host.SuppressEventQueueExecution();
  Deliver("account/login/auto");
  ASSERT_FALSE(errors.empty());
  EXPECT_EQ(errors.front().text, "balance < 0 = -100; Coins = 800, TotalCoinsFromQueuedEvents = 900");
  errors.clear();
}

TEST_F(Spins, AReconnectDoesNotGiveTheRoundsWinAway) {
  host.SpinSequenceStarted(100, false);
  host.ShowConnectingDialog();
  Deliver("account/authenticate", R"({"player": {"coins": 5900, "updatedTime": 99}})");
  Settle();
  EXPECT_EQ(lobby.Balance.Shown(), 900);
  host.UpdateCoinBalance(2);
  EXPECT_EQ(lobby.Balance.Shown(), 5900);
}

TEST_F(Spins, NothingGivesTheResultOfABonusAwayBeforeItsRollUpWhoeverTellsItFirst) {
  for (const char* teller : {"account/authenticate", "Update", "machine/spin"}) {
    SetCoins(1000);
    host.SpinSequenceStarted(0, false);
    host.UpdateCoinBalance(0);
    // The wheel turns.
    host.ShowConnectingDialog();
    Deliver(teller, R"({"player": {"coins": 5900}})");
    Deliver("account/authenticate");
    Settle();
    EXPECT_EQ(lobby.Balance.Shown(), 1000) << teller;
    host.UpdateCoinBalance(2);
    EXPECT_EQ(lobby.Balance.Shown(), 5900) << teller;
    host.SpinSequenceComplete(true);
  }
}

TEST_F(Spins, CoinsThatAreCollectedMeanwhileShowAtOnceWithoutTheWagerOrTheWin) {
  const auto reply = [&](std::string_view command, std::int64_t coins) {
    Deliver(command, fmt::format(R"({{"player": {{"coins": {}}}}})", coins));
    return lobby.Balance.Shown();
  };
  host.SpinSequenceStarted(100, false);
  EXPECT_EQ(reply("gift/collect", 1010), 910);  // The server has yet to hear of the spin.
  EXPECT_EQ(reply("machine/spin", 5910), 910);
  EXPECT_EQ(reply("minigame/play/HourlyBonusMinigame", 5930), 930);
  host.UpdateCoinBalance(2);
  EXPECT_EQ(lobby.Balance.Shown(), 5930);

  // A bonus has no wager, and pays before its own roll-up.
  reply("machine/spin", 7930);
  host.WitholdCoinsFromPlayerBalance(500);
  EXPECT_EQ(reply("gift/collect", 7940), 5940);
  Deliver("machine/exit");
  EXPECT_EQ(lobby.Balance.Shown(), 7940);
}

TEST_F(Spins, TheCoinsOfASpinWhoseGameHasClosedShowAtOnceWithoutTheWagerOrTheWinOfTheNext) {
  const auto reply = [&](std::string_view command, std::int64_t coins) {
    Deliver(command, fmt::format(R"({{"player": {{"coins": {}}}}})", coins));
    return lobby.Balance.Shown();
  };
  EXPECT_EQ(reply("machine/spin/late", 900), 900);
  host.SpinSequenceStarted(100, false);
  EXPECT_EQ(reply("machine/spin/late", 750), 650);
  EXPECT_EQ(reply("machine/spin", 5650), 650);
  host.UpdateCoinBalance(2);
  EXPECT_EQ(lobby.Balance.Shown(), 5650);
}

TEST_F(Spins, ALevelThatWasReachedInARoundShowsWhenThePlayerIsSentAwayFromIt) {
  int shownLevel = 0;
  lobby.Balance.LevelEvent += {this, [&](int level, float) { shownLevel = level; }};
  host.SpinSequenceStarted(100, false);
  Deliver("machine/spin", R"({"player": {"level": 2, "updatedTime": 99}})");
  EXPECT_EQ(shownLevel, 0);
  Deliver("machine/exit");
  EXPECT_EQ(shownLevel, 2);
}

TEST_F(Spins, AReplyThatWasHeldUntilItsBonusWasOverStillShowsItsWinAndLevelAndLetsPopupsCome) {
  int shownLevel = 0;
  lobby.Balance.LevelEvent += {this, [&](int level, float) { shownLevel = level; }};
  host.SpinSequenceStarted(100, false);
  host.UpdateCoinBalance(0);
  host.SpinSequenceComplete(true);
  Deliver("machine/spin", R"({"player": {"coins": 5900, "level": 2, "updatedTime": 99}, "spinResult": {
      "Location": {"Scene": "FreeGames"}, "NextLocation": {"Scene": "BaseGame"}}})");
  EXPECT_EQ(lobby.Balance.Shown(), 5900);
  EXPECT_EQ(shownLevel, 2);
  DeliverEvent("TriggerRateUsPopup");
  EXPECT_THAT(CloseAll(), ElementsAre(LobbyView::Rating));
}

TEST_F(Spins, AnAwardThatFollowsAReconnectShowsOnlyWhenItsPopupHasGone) {
  for (const Scene scene : {Scene::Game, Scene::Lobby}) {
    if (scene == Scene::Lobby) Deliver("machine/exit");
    host.ShowConnectingDialog();
    Deliver("account/authenticate");
    DeliverEvent("PurchaseCoins", R"({"delivered": {"coins": 300}})");
    EXPECT_EQ(lobby.Balance.Shown(), 700);
    EXPECT_THAT(CloseAll(), ElementsAre(LobbyView::PurchaseAnimation));
    EXPECT_EQ(lobby.Balance.Shown(), 1000);
  }
}

TEST_F(Spins, AnAwardThatIsToldAheadOfItsCoinsLeavesTheBalanceToTheRollUp) {
  host.SpinSequenceStarted(100, false);
  DeliverEvent("LevelUp", R"({"totalCoinRewards": 500})");
  EXPECT_EQ(lobby.Balance.Shown(), 900);
  Deliver("machine/spin", R"({"player": {"coins": 1420}})");
  EXPECT_EQ(lobby.Balance.Shown(), 900);
  host.UpdateCoinBalance(2);
  EXPECT_EQ(lobby.Balance.Shown(), 920);
  host.SpinSequenceComplete(true);
  EXPECT_THAT(CloseAll(), ElementsAre(LobbyView::PlayerLevelUp));
  EXPECT_EQ(lobby.Balance.Shown(), 1420);
}

TEST_F(Spins, TheBoosterIsNotOfferedInTheMiddleOfABonus) {
  lobby.HourlyBonus.Collect();
  Deliver("minigame/play/HourlyBonusMinigame");
  host.SpinSequenceStarted(100, false);
  cabinet.turn = Turn::Game;
  host.SpinSequenceComplete(false);
  Advance(5);
  EXPECT_FALSE(Up());
  cabinet.GiveTurn(Turn::Player);
  EXPECT_THAT(CloseAll(), ElementsAre(LobbyView::BoosterCoins));
}

TEST_F(Spins, APopupWaitsForTheSpinsEndEvenAcrossAReconnectAndKeepsTheInterfaceLocked) {
  host.SpinSequenceStarted(100, false);
  DeliverEvent("LevelUp");
  host.ShowConnectingDialog();
  Deliver("account/authenticate");
  host.EnableTopHud();
  Settle();
  EXPECT_FALSE(Up() || Allows(Control::TopHud));

  host.SpinSequenceComplete(true);
  EXPECT_EQ(Up(), LobbyView::PlayerLevelUp);
  EXPECT_FALSE(Allows(Control::TopHud) || cabinet.dashEnabled);
  cabinet.EnableDash();
  EXPECT_FALSE(host.CheckSpinCanBePerformed(100, false));
  EXPECT_FALSE(cabinet.dashEnabled);
  CloseAll();
  EXPECT_TRUE(Allows(Control::Home) && cabinet.dashEnabled);
}

TEST_F(Spins, TheGamePlaysOnUnderTheBonusRushAndTheBetSelectorWhichThenGiveWayToThePopupsThatCame) {
  for (const LobbyView view : {LobbyView::PromoBonusRush, LobbyView::ProgressiveBetSelector}) {
    lobby.Popups.Show(view);
    Settle();
    EXPECT_FALSE(cabinet.dashEnabled);
    cabinet.EnableDash();
    ASSERT_TRUE(cabinet.dashEnabled && host.CheckSpinCanBePerformed(100, false));
    host.SpinSequenceStarted(100, false);
    DeliverEvent("LevelUp");
    Settle();
    EXPECT_EQ(Up(), view);

    host.SpinSequenceComplete(true);
    Settle();
    EXPECT_EQ(Up(), LobbyView::PlayerLevelUp);
    EXPECT_FALSE(cabinet.dashEnabled);
    CloseAll();
    EXPECT_TRUE(state.Idle && cabinet.dashEnabled && !IsDimmed());
  }
}

TEST_F(Spins, APopupThatWaitsBehindTheBonusRushHasTheDashRest) {
  lobby.Popups.Show(LobbyView::PromoBonusRush);
  cabinet.EnableDash();
  DeliverEvent("LevelUp");
  EXPECT_FALSE(host.CheckSpinCanBePerformed(100, false) || cabinet.dashEnabled);
  EXPECT_THAT(CloseAll(), ElementsAre(LobbyView::PromoBonusRush, LobbyView::PlayerLevelUp));
  EXPECT_TRUE(cabinet.dashEnabled);
}

TEST_F(Spins, ClosingTheBonusRushInTheMiddleOfASpinShowsTheReelsUntilTheNextPopupComes) {
  lobby.Popups.Show(LobbyView::PromoBonusRush);
  cabinet.EnableDash();
  host.SpinSequenceStarted(100, false);
  DeliverEvent("LevelUp");
  EXPECT_THAT(CloseAll(), ElementsAre(LobbyView::PromoBonusRush));
  EXPECT_FALSE(IsDimmed() || Allows(Control::Notices));
  host.SpinSequenceComplete(true);
  EXPECT_TRUE(IsDimmed());
  EXPECT_THAT(CloseAll(), ElementsAre(LobbyView::PlayerLevelUp));
  EXPECT_TRUE(state.Idle && cabinet.dashEnabled && !IsDimmed());
}

TEST_F(Spins, TheDashRestsBehindADialogToo) {
  lobby.Dialogs.Show(DialogType::PurchaseProcessing);
  EXPECT_FALSE(cabinet.dashEnabled || host.CheckSpinCanBePerformed(100, false));
  lobby.Dialogs.Hide(DialogType::PurchaseProcessing);
  Settle();
  EXPECT_TRUE(cabinet.dashEnabled && host.CheckSpinCanBePerformed(100, false));
}

TEST_F(Spins, ABonusThatGoesOnBehindAPopupKeepsTheInterfaceLockedUntilItsRollUp) {
  DeliverEvent("LevelUp");
  host.SpinSequenceResumed();
  cabinet.DisableDash();
  CloseAll();
  EXPECT_FALSE(state.Idle || Allows(Control::Home) || cabinet.dashEnabled);
  host.SpinSequenceComplete(true);
  EXPECT_TRUE(state.Idle && Allows(Control::Home));
}

TEST_F(Spins, AQueuedPopupShowsInPlaceOfTheSpinButAnEventWithoutOneDoesNotStopIt) {
  host.SpinSequenceStarted(100, false);
  DeliverEvent("GameUnlocked", R"({"machineId": "Gems", "type": "ComingSoon"})");
  EXPECT_TRUE(host.CheckSpinCanBePerformed(100, false));
  EXPECT_THAT(cabinet.calls, testing::IsEmpty());

  host.SpinSequenceStarted(100, false);
  DeliverEvent("BigWinEvent");
  EXPECT_FALSE(host.CheckSpinCanBePerformed(100, false));
  EXPECT_EQ(Up(), LobbyView::BigWin);
}

TEST_F(Spins, APlayerWhoCannotPayIsOfferedCoinsInFourWays) {
  using enum LobbyView;
  cabinet.configuration.TotalWager = 1001;
  EXPECT_TRUE(host.CheckSpinCanBePerformed(1001, true));
  EXPECT_FALSE(host.CheckSpinCanBePerformed(1001, false));
  EXPECT_THAT(CloseAll(), ElementsAre(CrashOut, Deal, CoinStore, Gifting));
  EXPECT_THAT(View(Gifting).told, ElementsAre("tab 1"));
  EXPECT_THAT(cabinet.calls, ElementsAre("StopAutoPlay", "HoldDash true", "HoldDash false"));

  View(Deal).dealAvailable = false;
  EXPECT_FALSE(host.CheckSpinCanBePerformed(1001, false));
  EXPECT_THAT(CloseAll(), ElementsAre(CrashOut, CoinStore, Gifting));
}

TEST_F(Spins, AFailedSpinGivesTheWagerAndTheInterfaceBack) {
  host.SpinSequenceStarted(100, false);
  Refuse("machine/spin");
  EXPECT_EQ(lobby.Balance.Shown(), 1000);
  EXPECT_TRUE(state.Idle && Allows(Control::Home));

  // Free games go on by themselves.
  cabinet.turn = Turn::Game;
  host.SpinSequenceStarted(0, true);
  Refuse("machine/spin");
  EXPECT_TRUE(state.Idle && !Allows(Control::Home));
}

TEST_F(Spins, TheTopBarStaysLockedThroughAutoPlayAndItsPopupsUntilThatIsStopped) {
  cabinet.turn = Turn::Game;
  host.SpinSequenceStarted(100, false);
  DeliverEvent("LevelUp");
  host.SpinSequenceComplete(false);
  CloseAll();
  EXPECT_TRUE(cabinet.dashEnabled && !Allows(Control::TopHud));
  cabinet.GiveTurn(Turn::Player);
  EXPECT_TRUE(Allows(Control::TopHud));
}

TEST_F(Spins, PopupsAndTheTopBarWaitForABonusAndItsResults) {
  host.SpinSequenceStarted(100, false);
  Deliver("machine/spin", R"({"spinResult": {"Location": {"Scene": "Wheel"}, "NextLocation": {"Scene": "BaseGame"}}})");
  DeliverEvent("BigWinEvent");
  cabinet.turn = Turn::Game;
  host.SpinSequenceComplete(false);
  Settle();
  EXPECT_FALSE(Up() || Allows(Control::TopHud));
  cabinet.turn = Turn::Player;
  EXPECT_TRUE(host.GameTransitionComplete());
  EXPECT_THAT(CloseAll(), ElementsAre(LobbyView::BigWin));
  EXPECT_TRUE(Allows(Control::TopHud));
  EXPECT_FALSE(host.GameTransitionComplete());
}

}  // namespace
}  // namespace Pelzo::Casino
