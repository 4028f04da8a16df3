/*
 * Runs free games components in small scenes: BuildWith() puts the component under test on "It",
 * Reply() sends parameters through the forwarder "Run", and Perform() sets the component going.
 * The probes A, B and C take the place of its screens, and Journal() tells which of them were
 * started and stopped since it was last read. Fakes of the cabinet and the casino manager take the
 * presses and record the holds and the withheld coins.
 */
#include "bonuses/freegames/FreeGamesParametersForwarder.h"
#include "bonuses/freegames/IMultiplierDisplayElement.h"
#include "engine/slot/messages/MessageController.h"
#include "runtime/text/Label.h"
#include "tests/engine/FlowStage.h"
#include "tests/support/FakeCabinet.h"
#include "tests/support/FakeCasinoManager.h"
#include "tests/support/Messages.h"

namespace Pelzo::Games {

namespace {

// Keeps the last multiplier it was given, to be read by a test; 0 until then.
struct ProbeBadge : Component, IMultiplierDisplayElement {
  void SetMultiplier(int multiplier) override { shown = multiplier; }
  int shown = 0;
};
PELZO_REGISTER(ProbeBadge);

class FreeGames : public FlowStage {
 protected:
  /// With one object, "It", that has this component.
  void BuildWith(const std::string& component) {
    Build(R"(Run: { components: [MultiplierForwarder] }
Press: { components: [PressToStartController] }
Badge: { components: [ProbeBadge] }
Text: { components: [Label: { font: Lato-Heavy }, RollupMeter: { rollupTime: 1 }] }
It: { components: [)" +
              component + "] }",
          "ABC");
  }
  void Reply(const std::string& members, const std::string& beside = "") {
    // What goes beside the result is put in front of it, so it has to end in a comma.
    Run().ForwardData(Received("{" + beside + R"("SpinResult":{"FreeGamesParameters":{)" + members + "}}}"));
  }
  MultiplierForwarder& Run() { return At<MultiplierForwarder>("Run"); }
  std::string Text() { return At<Label>("Text").Text(); }
  void BeginIntro() {
    BuildWith(
        R"(IntroScreenController: { introComponent: A, idleComponent: B, outroComponent: C, initiatedGamesText: Text,
      pressToStartController: Press, freeGamesParametersForwarder: Run })");
    Reply(R"("FreeGamesAwarded":10)");
    Perform("It");
  }
  int SpinHolds() { return cabinet.ButtonOf(DashButtonType::Spin).holds; }

  FakeCabinet& cabinet = FakeCabinet::Install();
  FakeCasinoManager& host = FakeCasinoManager::Install();
};

TEST_F(FreeGames, TheLimitIsRememberedButACheatedOneIsNot) {
  BuildWith("");
  Reply(R"("FreeGamesAwarded":10,"FreeGamesUsed":3,"TotalFreeGamesWin":2.5)", R"("MaxFreeGames":50,)");
  // 10 awarded less 3 used leaves 7, and a win of 2.5, being no whole number, is read as 0.
  EXPECT_EQ(Run().Latest(), (IFreeGamesParameters{{}, 10, 3, 7, 0, 50}));
  Reply(R"("CheatedMaxFreeGames":5)");
  EXPECT_EQ(Run().Latest().MaxFreeGames, 5);
  Reply(R"("FreeGamesUsed":4,"TotalFreeGamesWin":5000000000)");
  // The win is larger than 32 bits hold. Nothing awarded less 4 used leaves 0, not -4, and the
  // limit is 50 again, as the cheated 5 held for its own reply alone.
  EXPECT_EQ(Run().Latest(), (IFreeGamesParameters{{5'000'000'000}, 0, 4, 0, 0, 50}));

  int records = 0;
  Run().DataReceived += {this, [&] { ++records; }};
  Run().ForwardData(Received(R"({"SpinResult":{}})"));
  Run().ForwardData(Received(R"({"MaxFreeGames":60})"));
  EXPECT_EQ(records, 1);
  EXPECT_EQ(Run().Latest().FreeGamesUsed, 4);
}

TEST_F(FreeGames, TheTriggersWinIsWithheldFromTheLastGameUntilTheGameEnds) {
  BuildWith("FreeGamesCoinWithholder: Run");
  Reply(R"("FreeGamesRemaining":3,"TotalBaseGameWin":700)");
  EXPECT_EQ(host.withheld, 0);
  Reply(R"("FreeGamesRemaining":0,"TotalBaseGameWin":700)");
  EXPECT_EQ(host.withheld, 700);
  scene->Destroy();
  Step();
  EXPECT_EQ(host.withheld, 0);
}

TEST_F(FreeGames, WhatTheyWithholdOutlastsAnEmptyRecordOfAnotherBonusInTheSameReply) {
  Build(R"(Run: { components: [FreeGamesParametersForwarder, FreeGamesCoinWithholder: .] }
Rings: { components: [ZorbParametersForwarder, ZorbCoinWithholder: .] })");
  At("Rings").SetActive(false);
  const INetworkData reply = Received(R"({"spinResult":{"SpinResult":{
      "FreeGamesParameters":{"FreeGamesRemaining":0,"TotalBaseGameWin":700},
      "ZorbParameters":{"WheelType":"","WheelStops":[],"TotalBaseGameWin":0}}}})");
  // The order matters: the empty record comes second and must not put 0 in place of the 700.
  At<IDataForwarder>("Run").ForwardData(reply["spinResult"]);
  At<IDataForwarder>("Rings").ForwardData(reply);
  EXPECT_EQ(host.withheld, 700);
}

TEST_F(FreeGames, NothingIsWithheldOfWhatTheLobbyShowedBeforeTheGameCame) {
  // The reply comes while no game is loaded, and loading one afterwards must not withhold anything
  // for it.
  gameLayer.Unload();
  BuildWith("FreeGamesCoinWithholder: Run");
  Reply(R"("FreeGamesRemaining":0,"TotalBaseGameWin":700)");
  gameLayer.Load("Game");
  EXPECT_EQ(host.withheld, 0);
}

TEST_F(FreeGames, TheIntroEndsOnceByAPressOrAfterHalfAMinute) {
  for (const bool pressed : {true, false}) {
    finished = 0;
    BeginIntro();
    // A press during the opening must be ignored, or C would show in the journal too early.
    cabinet.Press();
    Probe("A").Complete();
    Advance(29);
    EXPECT_EQ(Journal(), "+A +B");
    // Without the press, 29 + 2 = 31 seconds pass the half minute and the intro ends by itself;
    // the press after it must not end it twice.
    if (pressed) cabinet.Press();
    Advance(2);
    cabinet.Press();
    Probe("C").Complete();
    EXPECT_EQ(Journal(), "-B +C");
    EXPECT_EQ(Text(), "10");
    EXPECT_EQ(finished, 1);
    EXPECT_EQ(SpinHolds(), 0);
  }
}

TEST_F(FreeGames, AnInterruptedIntroLeavesNothingRunning) {
  BeginIntro();
  Probe("A").Complete();
  Interrupt("It", false);
  Advance(31);
  // C is stopped too, though it never began.
  EXPECT_EQ(Journal(), "+A +B -B -C");
  EXPECT_EQ(SpinHolds(), 0);
}

TEST_F(FreeGames, TheLimitScreenComesOnlyWhenAKnownLimitIsReached) {
  BuildWith(R"(RetriggerScreenController: { standardRetriggerScreenComponent: A, limitRetriggerScreenComponent: B,
    freeGamesParametersForwarder: Run })");
  Perform("It");
  EXPECT_EQ(finished, 1);
  // A limit of 0 is an unknown one. The 50 games awarded fall short of 51 and reach 50.
  for (const auto& [limit, screen] : {std::pair{0, "+A"}, {51, "+A"}, {50, "+B"}}) {
    Reply(R"("FreeGamesAwarded":50)", fmt::format(R"("MaxFreeGames":{},)", limit));
    Perform("It");
    EXPECT_EQ(Journal(), screen) << limit;
  }
}

TEST_F(FreeGames, ARunWithoutAWinHasASummaryOfItsOwn) {
  BuildWith(R"(SummaryScreenController: { creditWinnerComponent: A, bonusCompleteComponent: B, totalWinText: Text,
    freeGamesParametersForwarder: Run })");
  // No record has come yet, which counts as no win.
  Perform("It");
  Probe("B").Complete();
  Reply(R"("TotalFreeGamesWin":12500)");
  Perform("It");
  EXPECT_EQ(Journal(), "+B -B +A");
  EXPECT_EQ(Text(), "12,500");
  EXPECT_EQ(finished, 1);
}

TEST_F(FreeGames, ARetriggerShowsOnTheMeterOnlyWhenThatRollsOrTheNextGameBegins) {
  BuildWith("FreeGamesMetersController: { freeGamesParametersForwarder: Run, totalGamesMeter: Text }");
  // The 15 awarded include the 5 new ones, so the meter stays at 15 - 5 = 10 until it is
  // performed.
  Reply(R"("FreeGamesAwarded":15,"AdditionalFreeGamesAwarded":5)");
  Advance(2);
  EXPECT_EQ(Text(), "10");
  Perform("It");
  EXPECT_EQ(Text(), "15");
}

TEST_F(FreeGames, TheNextMultiplierComesFromTheSequenceAndThenFromTheServer) {
  BuildWith(
      "MultiplierController: { multiplierForwarder: Run, multiplierSequence: [1, 2, 3, 5], multiplierDisplayObjects: "
      "[Badge] }");
  // The games used are the index into the sequence: -1 is taken as 0, 2 gives 3, and 4 lies past
  // the end, where the server's 9 applies.
  for (const auto& [used, shown] : {std::pair{-1, 1}, {0, 1}, {2, 3}, {3, 5}, {4, 9}}) {
    Reply(fmt::format(R"("FreeGamesUsed":{},"FreeGamesMultiplier":9)", used));
    Perform("It");
    EXPECT_EQ(At<ProbeBadge>("Badge").shown, shown) << used;
  }
}

TEST_F(FreeGames, TheMessagesGoByTheNumberOfGamesPlayed) {
  BuildWith(R"(FreeGamesMessageController: { freeGamesParametersForwarder: Run, spinIsSequentialIndex: true,
    spinIsCyclicalIndex: true, sequentialMessages: [{}, {}], cyclicalMessages: [{}, {}, {}] })");
  const auto& messages = At<MessageController>("It");
  // With two messages in the list and three in the ring, 7 games stop at 2 in the one and come to
  // 7 % 3 = 1 in the other.
  for (const auto& [used, inList, inRing] : {std::tuple{0, 0, 0}, {1, 1, 1}, {7, 2, 1}}) {
    Reply(fmt::format(R"("FreeGamesUsed":{})", used));
    EXPECT_EQ(messages.SequentialMessageIndex, inList) << used;
    EXPECT_EQ(messages.CyclicalMessageIndex, inRing) << used;
  }
}

}  // namespace

}  // namespace Pelzo::Games
