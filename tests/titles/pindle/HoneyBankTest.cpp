#include "bonuses/freegames/FreeGamesParametersForwarder.h"
#include "engine/flow/forwarders/BetInfoForwarder.h"
#include "engine/flow/forwarders/WinsForwarder.h"
#include "runtime/text/Label.h"
#include "tests/engine/SoundStage.h"
#include "tests/progressives/JackpotStage.h"
#include "tests/support/FakeCabinet.h"
#include "tests/support/FakeCasinoManager.h"
#include "tests/support/Messages.h"
#include "titles/pindle/BonusPointsForwarder.h"

namespace Pelzo::Games {

namespace {

struct HoneyBank : SoundStage {
  HoneyBank() {
    BuildLoaded(R"(Data: { components: [BonusPointsForwarder, WinsForwarder, FreeGamesParametersForwarder] }
Level$n:
  repeat: [10, 25]
  active: false
  components: [ClipPlayer: { autoPlay: true, clips: { Call: { length: 1, tracks: { scale: { 0: 2, 1 step: 1 } } } } }]
Tracers:
  components:
    - BankTracerController:
        audioClip: One
        bonusPointsForwarder: Data
        bankTracers: [{ bonusPointAmount: 25, tracerObject: Level25 }, { bonusPointAmount: 10, tracerObject: Level10 }]
Withholder: { components: [PindleFreeGamesWinWithholder: { dataReceived: Data, winsForwarder: Data }] }
Meter: { components: [PindleDashDataUpdater: { winsForwarder: Data }] }
Bet: { components: [BetInfoForwarder] }
BigWin: { components: [PindleWinThresholdCondition: { winsForwarder: Data, betForwarder: Bet, threshold: 10 }] }
Reckoning: { components: [PindleFGSummaryMeterUpdater: Data] })");
  }

  void Points(int points) { At<BonusPointsForwarder>("Data").ForwardBonusPoints(points); }
  void Wins(int jackpot) {
    At<WinsForwarder>("Data").ForwardWins({{.WinName = "PROG_Minor", .AwardValue = jackpot}, {.AwardValue = 150}});
  }
  /// What a game has won in all, as the dash's updater hears it.
  void Total(int coins) {
    At<IDataForwarder>("Meter").ForwardData(Received(fmt::format(
        R"({{"SpinResult":{{"Winnings":{{"Total":{}}}}},"PresentationEffects":{{"WinThreshold":4}}}})", coins)));
  }
  void Remaining(int games) {
    At<FreeGamesParametersForwarder>("Data").ForwardData(Received(fmt::format(
        R"({{"SpinResult":{{"FreeGamesParameters":{{"FreeGamesRemaining":{},"TotalBaseGameWin":500,"TotalFreeGamesWin":20400}}}}}})",
        games)));
  }
  std::string Lit() {
    return std::string(At("Level10").IsActive() ? "10" : "") + (At("Level25").IsActive() ? "25" : "");
  }

  FakeCabinet& cabinet = FakeCabinet::Install();
  FakeCasinoManager& casino = App().Provide<ICasinoManager, FakeCasinoManager>();
};

TEST_F(HoneyBank, OnlyANewLevelSoundsAndTheFirstPointsOfAVisitLightTheirsSilently) {
  Points(24);
  EXPECT_EQ(Lit() + Heard(), "10");
  EXPECT_EQ(At("Level10").GetTransform().scale.x, 1);
  Points(25);
  EXPECT_EQ(Lit(), "10");
  Perform("Tracers");
  EXPECT_EQ(At("Level25").GetTransform().scale.x, 2) << "What waits for the clip must find it begun.";
  EXPECT_EQ(Lit() + Heard(), "25One 1.0");

  Advance(2);
  Points(40);
  Perform("Tracers");
  EXPECT_EQ(Lit() + Heard(), "25");
  At("Tracers").SetActive(false);
  EXPECT_EQ(Lit(), "");
}

TEST_F(HoneyBank, TheLastGameWithholdsItsJackpotsAndTheTriggersWinWhicheverComesFirst) {
  Remaining(1), Wins(0);
  EXPECT_EQ(casino.withheld, 0);
  Remaining(0), Wins(20000);
  EXPECT_EQ(casino.withheld, 20500);
  Remaining(1), Wins(30000), Remaining(0);
  EXPECT_EQ(casino.withheld, 30500);

  At("Withholder").SetActive(false), casino.withheld = 0;
  Wins(100);
  EXPECT_EQ(casino.withheld, 0);
}

TEST_F(HoneyBank, NothingIsWithheldOnceTheGameEndsNorOfWhatTheLobbyShowedBeforeItCame) {
  gameLayer.Unload();
  Remaining(0), Wins(20000);
  EXPECT_EQ(casino.withheld, 0);
  gameLayer.Load("Game");
  Wins(20000);
  EXPECT_EQ(casino.withheld, 20500);
  scene->Destroy();
  Step();
  EXPECT_EQ(casino.withheld, 0);
}

TEST_F(HoneyBank, TheDashCountsAGameWithoutItsJackpotsAndNeverBelowNothing) {
  Total(20150), Wins(20000);
  EXPECT_EQ(cabinet.spinResult.WinThreshold, 4);
  EXPECT_EQ(cabinet.spinResult.SpinWinnings, 150);
  EXPECT_EQ(cabinet.spinResult.TotalWinnings, 0);
}

TEST_F(HoneyBank, TheDashCountsWithoutJackpotsForAPlayerWhoHasComeBackToo) {
  // The machine's info tells the total of the last spin, but not its wins if another scene has played it.
  Total(150);
  cabinet.StartSpinEvent();
  Wins(20000), Total(20150);
  EXPECT_EQ(cabinet.spinResult.SpinWinnings, 150);
}

TEST_F(HoneyBank, TheJackpotsAreCountedUpToWhatTheFreeGamesWonWhileTheTriggersWinStaysWithheld) {
  Remaining(0), Wins(20000);
  At<IDataForwarder>("Reckoning").ForwardData(Received(R"({"SpinResult":{"Winnings":{"Total":20150}}})"));
  Perform("Reckoning");
  EXPECT_EQ(cabinet.spinResult, (SpinResult{20400, 20150}));
  EXPECT_EQ(casino.withheld, 500);
}

TEST_F(HoneyBank, TheLastGameIsCelebratedForItsLinesAlone) {
  At<BetInfoForwarder>("Bet").ForwardBetInfo({.TotalWager = 100});
  Remaining(0), Wins(20000);
  EXPECT_FALSE(At<IConditional>("BigWin").Passes());
  At<BetInfoForwarder>("Bet").ForwardBetInfo({.TotalWager = 15});
  EXPECT_TRUE(At<IConditional>("BigWin").Passes());
}

TEST_F(JackpotStage, TheHoneyBankCallsOutTheJackpotThatWasWonThoughAnotherPlayerHasWonThePoolSince) {
  Object& hive = PlaceBesideReels("Hive", R"({ children: {
      Points: { components: [BonusPointsForwarder] }, Bank: { template: casino_games_ingame_pindle/HoneyBank } } })");
  Object& reached = *hive.FindChild("Bank/Reached8");
  Step();
  SetBet(0);
  PushLevel("Minor", "Linked", {4920});
  PushWin("ProgressiveJackpotHit", "Minor", "Linked");
  PushWin("ProgressiveJackpotWinner", "Minor", "Linked");
  reached.SetActive(true);
  Advance(1);
  EXPECT_EQ(reached.FindChild("Call/Value")->Find<Label>()->Text(), "5,000");
}

}  // namespace

}  // namespace Pelzo::Games
