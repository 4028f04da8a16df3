#include "bonuses/freegames/FreeGamesParametersForwarder.h"
#include "tests/engine/slot/wins/WinStage.h"
#include "tests/support/FakeCabinet.h"
#include "tests/support/Messages.h"

namespace Pelzo::Games {
namespace {

/// What free games do with their wins, each of which shows for a second.
struct Retriggers : WinStage {
  Retriggers() {
    Build(R"(Wins: { components: [WinsForwarder] }
Run: { components: [FreeGamesParametersForwarder] }
Symbols: { components: [ProbeSymbolAnimations] }
Lines: { components: [PaylineContainer: { reelHeight: 3 }] }
Cycle:
  components:
    - FreeGamesWinCycleController:
        { symbolAnimationControllerComponent: Symbols, paylineContainer: Lines, winsForwarder: Wins, winDisplayTime: 1,
          bonusWinNames: [More], bonusInitiationWinNamePostfix: Intro, playInitiationThenLoop: true }
Meter: { components: [FreeGamesDashDataUpdater: { winsForwarder: Wins, retriggerWinNames: [More] }] }
Show: { components: [RetriggerWinCycleDelay: Cycle] }
GoOn: { components: [FreeGamesEnableAutoPlay: Run] })");
    cabinet.SetGameControlledAutoPlay(true);
  }

  bool GoesOnWith(int gamesRemaining) {
    At<IDataForwarder>("Run").ForwardData(Received(
        fmt::format(R"({{"SpinResult":{{"FreeGamesParameters":{{"FreeGamesRemaining":{}}}}}}})", gamesRemaining)));
    Perform("GoOn");
    return *cabinet.gameAutoPlay;
  }

  FakeCabinet& cabinet = FakeCabinet::Install();
};

TEST_F(Retriggers, TheGamesWaitWhileTheRetriggerIsShownAndItsWinLoopsUntilItIsCleanedUp) {
  Win({LineWin("A", 0, 100), ScatterWin("More", 0, {{0, 0}})});
  EXPECT_FALSE(*cabinet.gameAutoPlay || cabinet.rollupEnabled);

  Perform("Show");
  Advance(0.5);
  EXPECT_EQ(Journal(), "MoreIntro");
  EXPECT_EQ(finished, 0);
  Advance(3);
  EXPECT_EQ(Journal(), ". MoreIntro . More . More");
  EXPECT_EQ(finished, 1);

  At<ICleanup>("Show").Cleanup();
  Advance(3);
  EXPECT_EQ(Journal(), ".");
  EXPECT_TRUE(GoesOnWith(4));
  EXPECT_FALSE(GoesOnWith(0));
}

TEST_F(Retriggers, AShowThatIsCutOffHoldsNothingUp) {
  Win({ScatterWin("More", 0, {{0, 0}})});
  for (const char* step : {"Show", "Cycle"}) {
    finished = 0;
    Perform(step);
    Advance(0.5);
    EXPECT_EQ(finished, 0) << step;
    At<IWinCycleController>("Cycle").StopWinCycle();
    Advance(0.1);
    EXPECT_EQ(finished, 1) << step;
  }
}

TEST_F(Retriggers, AGameWithoutOneShowsItsWinsAndGoesOn) {
  Win({LineWin("A", 0, 100)});
  EXPECT_TRUE(*cabinet.gameAutoPlay);
  Perform("Show");
  EXPECT_EQ(finished, 1);
  Perform("Cycle");
  Advance(0.5);
  EXPECT_EQ(Journal(), "A");
}

}  // namespace
}  // namespace Pelzo::Games
