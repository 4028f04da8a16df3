#include "bonuses/respins/RespinController.h"
#include "engine/flow/animation/Playable.h"
#include "engine/flow/forwarders/WinsForwarder.h"
#include "engine/slot/wins/paylines/PaylineContainer.h"
#include "tests/titles/TitleReels.h"

namespace Pelzo::Games {

namespace {

struct QuandorRespin : TitleReels {
  QuandorRespin() {
    Author(R"(Forward$n: !Clip { repeat: 1..3, tracks: { position.z: -$n } }
Back: !Clip { tracks: { position.z: 0 } }
Wake: !Clip { length: 1 }
Dance: !Clip { wrap: Loop, length: 1 })");
    Open(R"(  components: [ReelContainer as RespinReelContainer: { respinController: Respin }]
  within:
    Symbols:
      children:
        W:
          components:
            - Symbol as RespinSymbol: { respinAnimationComponent: .:ClipPlayer#2 }
            - ClipPlayer: { clips: [Forward1, Forward2, Forward3, Back] }
            - ClipPlayer#2: { clips: [Wake, Dance] })",
         R"(Respin:
  components:
    - RespinForwarder
    - RespinController:
        { respinForwarder: ., reelController: Machine, winCycleController: WinCycle, applicableReels: [0],
          topFront: Forward1, midFront: Forward2, bottomFront: Forward3, topBack: Back, midBack: Back, bottomBack: Back }
Wins: { components: [WinsForwarder] }
Meter: { components: [RespinDashDataUpdater] }
SymbolAnimations: { components: [SymbolAnimationController: { animationClip: Symbol_Win }] }
Lines:
  template: Paylines
  components: [PaylineContainer as RespinPaylineContainer: { respinController: Respin, respinPaylineContainer: Pearly }]
Pearly: { template: Paylines }
WinCycle:
  components:
    - RespinWinCycleController:
        { symbolAnimationControllerComponent: SymbolAnimations, paylineContainer: Lines, winsForwarder: Wins, winDisplayTime: 1,
          respinLineWinSound: Three }
$p: { repeat: [Bezel, Fanfare], template: Probe }
$q: { repeat: [Glow, Release], template: InstantProbe }
Forward: { components: [RespinSymbolRepositionComponent: { respinController: Respin, activateReposition: true }] }
$c: { repeat: [Wake, Dance], components: [DelayedSymbolRespinAnimation: { respinController: Respin, animationClip: $c }] }
Intro:
  components:
    - RespinIntroController:
        { respinController: Respin, respinSymbolIntroController: Wake, respinReelBezelIntroController: Bezel, respinIntroSound: Fanfare }
Loop: { components: [RespinLoopController: { respinController: Respin, respinSymbolLoopAnimation: Dance, respinBezelLoopAnimation: Glow }] }
Rest: { components: [SlammableCleanupElement: [Dance]] }
Outro: { components: [RespinOutroController: { respinController: Respin, respinReelBezelOutroController: Release }] })");
  }

  void Reply(bool triggered, bool active, const char* key = "spinResult") {
    At<IDataForwarder>("Respin").ForwardData(Received(
        fmt::format(R"({{"{}":{{"SpinResult":{{"RespinReels":[2,4],"RespinTriggered":{},"RespinActive":{}}}}}}})", key,
                    triggered, active)));
  }
  void Trigger() {
    SpinTo({0, 3, 3, 3, 3});
    Reply(true, false);
    Settle();
  }
  void ShowWins() {
    const auto onLine = [](int line) { return IWinData{.WinType = WinType::LineWin, .WinIndex = line}; };
    At<IWinCycleController>("WinCycle").StopWinCycle();
    At<IWinCycleController>("WinCycle").ClearWins();
    At<WinsForwarder>("Wins").ForwardWins({onLine(0), onLine(1)});
    Perform("WinCycle");
  }
  RespinSymbol& Held(int row) { return dynamic_cast<RespinSymbol&>(*Controller().Reels().SymbolAt({0, row})); }
  bool Plays(const char* clip) { return Playable(Held(1).RespinAnimationComponent(), clip).IsPlaying(); }
};

TEST_F(QuandorRespin, AnOrdinarySpinPassesThroughItsStepsAndWinsInSilence) {
  Reply(false, false);
  for (const char* step : {"Forward", "Intro", "Loop", "Outro"}) Perform(step);
  EXPECT_EQ(finished, 4);
  ShowWins();
  EXPECT_EQ(Journal() + Heard(), "");
  Advance(2.2);
  EXPECT_EQ(cabinet.gameAutoPlay, std::nullopt);
}

TEST_F(QuandorRespin, ItStartsByItselfAfterTheTriggersWinsOrAtOnceForWhoComesBack) {
  Trigger();
  ShowWins();
  EXPECT_FALSE(casino.popupsAllowed);
  EXPECT_EQ(cabinet.gameAutoPlay, std::nullopt);
  Advance(2.2);
  EXPECT_EQ(cabinet.gameAutoPlay, true);

  Reply(false, true);
  EXPECT_TRUE(casino.popupsAllowed);
  EXPECT_EQ(cabinet.gameAutoPlay, std::nullopt);
  EXPECT_FALSE(cabinet.spinResult.FreePlay);
  Reply(true, false, "lastSpin");
  EXPECT_EQ(cabinet.gameAutoPlay, true);
  EXPECT_TRUE(cabinet.spinResult.FreePlay);
}

TEST_F(QuandorRespin, TheNextSpinStaysFreeUntilAReplyTellsOtherwiseOrTheRespinOrABonusIsOver) {
  const struct {
    const char *from, *to, *told, *more;
    bool isFree;
  } replies[] = {{"BaseGame", "BaseGame", "true", "", true},
                 {"BaseGame", "BaseGame", "null", "", true},
                 {"BaseGame", "BaseGame", "null", R"(,"SpinResult":{"RespinTriggered":true})", true},
                 {"BaseGame", "BaseGame", "null", R"(,"SpinResult":{"RespinActive":true})", false},
                 {"BaseGame", "BaseGame", "true", "", true},
                 {"BaseGame", "BaseGame", "false", "", false},
                 {"BaseGame", "PickBonus", "true", "", true},
                 {"PickBonus", "BaseGame", "null", "", false},
                 {"PickBonus", "BaseGame", "-7", "", false}};
  for (const auto& [from, to, told, more, isFree] : replies) {
    At<IDataForwarder>("Meter").ForwardData(Received(fmt::format(
        R"({{"Location":{{"Scene":"{}"}},"NextLocation":{{"Scene":"{}","UseSameBet":{}}}{}}})", from, to, told, more)));
    EXPECT_EQ(cabinet.spinResult.FreePlay, isFree) << from << told << more;
  }
}

TEST_F(QuandorRespin, OnlyTheNamedReelsSpinAgainAndLongerThanUsual) {
  Trigger();
  Perform("Forward");
  std::string started;
  Controller().Reels().ReelStarted += {this, [&](int reel) { started += std::to_string(reel); }};
  SpinTo({0, 3, 6, 3, 6});
  Reply(false, true);
  Advance(2.7);
  EXPECT_TRUE(Controller().IsSpinning());
  Settle();
  EXPECT_EQ(std::exchange(started, {}), "24");

  Perform("Forward");
  SpinTo({3, 3, 3, 3, 3});
  Advance(2.7);
  EXPECT_FALSE(Controller().IsSpinning());
  EXPECT_EQ(started, "01234");
}

TEST_F(QuandorRespin, TheHeldSymbolsComeForwardWakeAndDanceUntilACleanup) {
  Trigger();
  Perform("Forward");
  Perform("Intro");
  Step(2);
  for (int row = 0; row < 3; ++row) EXPECT_EQ(Held(row).GetTransform().position.z, -1 - row);
  EXPECT_EQ(Journal(), "+Bezel +Fanfare");
  EXPECT_TRUE(Plays("Wake"));

  Interrupt("Intro", false);
  EXPECT_FALSE(Plays("Wake"));
  finished = 0;
  Perform("Intro");
  Probe("Bezel").Complete(), Probe("Fanfare").Complete();
  EXPECT_EQ(finished, 0);
  Advance(1.1);
  EXPECT_EQ(finished, 1);

  Perform("Loop");
  Reply(false, true);
  Interrupt("Dance", true);
  Advance(1.5);
  EXPECT_EQ(finished, 2);
  EXPECT_TRUE(Plays("Dance"));
  Interrupt("Rest", true);
  EXPECT_FALSE(Plays("Dance"));

  Journal();
  Perform("Outro");
  EXPECT_EQ(Journal(), "+Release");
  Perform("Forward");
  Step(2);
  EXPECT_EQ(Held(2).GetTransform().position.z, 0);
}

TEST_F(QuandorRespin, TheReplyThatEndsItReleasesTheHeldSymbols) {
  for (const bool goesOn : {false, true}) {
    Trigger();
    Perform("Forward");
    Reply(false, goesOn);
    Perform("Dance");
    EXPECT_EQ(Plays("Dance"), goesOn);
  }
}

TEST_F(QuandorRespin, ItsWinsShowOnTheSecondLinesAndOnlyTheFirstSounds) {
  std::string shown;
  for (const char* lines : {"Lines", "Pearly"}) {
    At<PaylineContainer>(lines).PaylineShown +=
        {this, [&, lines](int line) { shown += fmt::format("{}{} ", lines, line); }};
  }
  Trigger();
  Perform("Forward");
  Reply(false, true);
  ShowWins();
  EXPECT_EQ(Heard(), "Three 1.0");
  Advance(1.2);
  EXPECT_EQ(Heard(), "");
  Advance(1);
  EXPECT_EQ(shown + Heard(), "Pearly0 Pearly1 Pearly0 ");
}

}  // namespace

}  // namespace Pelzo::Games
