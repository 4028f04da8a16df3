#include "tests/engine/FlowStage.h"
#include "tests/support/FakeCabinet.h"
#include "tests/support/Messages.h"
#include "tests/titles/NoReels.h"
#include "titles/velmora/PartyMultipliersCelebrationController.h"
#include "titles/velmora/PartyMultipliersDisplayController.h"

namespace Pelzo::Games {
namespace {

/// The celebration's intro, loop and outro are the probes I, L and O.
class Party : public FlowStage {
 protected:
  Party() {
    Build(R"(Reels: { components: [NoReels] }
Data: { components: [MultiplierForwarder, WinsForwarder] }
Celebration:
  components:
    - PartyMultipliersCelebrationController:
        { celebrationIntroComponent: I, celebrationLoopComponent: L, celebrationOutroComponent: O, reelContainer: Reels,
          winsForwarder: Data, freeGamesParametersForwarder: Data }
Display:
  components:
    - PartyMultipliersObjectEnable: [{ multiplier: 2, multiplierObjects: [Two] }, { multiplier: 3, multiplierObjects: [Three] }]
    - PartyMultipliersDisplayController: { introDelayComponent: A, transitionDelayComponent: T, objectEnableComponent: . }
$n: { repeat: [Two, Three], active: false })",
          "ILOAT");
  }
  void Win(int amount, const std::string& run = R"("FreeGamesRemaining":4)") {
    const INetworkData spin = Received(fmt::format(
        R"({{"SpinResult":{{"Winnings":{{"PaylineWins":{{"0":{{"Amount":{}}}}}}},"FreeGamesParameters":{{{}}}}}}})",
        amount, run));
    At<WinsForwarder>("Data").ForwardData(spin);
    At<MultiplierForwarder>("Data").ForwardData(spin);
    At<PartyMultipliersCelebrationController>("Celebration").PlayCelebration();
  }
  void Complete(const char* probe) { Probe(probe).Complete(), Step(); }

  FakeCabinet& cabinet = FakeCabinet::Install();
};

TEST_F(Party, TheCelebrationLoopsThroughTheRollupAndHoldsTheNextGameBack) {
  Win(50);
  Complete("I"), Complete("L");
  cabinet.CompleteRollup();
  EXPECT_EQ(cabinet.gameAutoPlay, false);
  Complete("L");
  EXPECT_EQ(Journal(), "+I +L +L -L +O");
  EXPECT_EQ(cabinet.gameAutoPlay, true);
}

TEST_F(Party, TheNextSpinEndsTheCelebrationAndLeavesAutoPlayAlone) {
  Win(50);
  Complete("I");
  At<NoReels>("Reels").AllReelsStarted();
  Step(2);
  EXPECT_EQ(Journal(), "+I +L -L +O");
  EXPECT_EQ(cabinet.gameAutoPlay, false);
}

TEST_F(Party, AnInstantLoopTakesAFrameForEachPass) {
  Probe("I").instant = Probe("L").instant = true;
  Win(50);
  Step(3);
  EXPECT_NEAR(Probe("L").performed, 4, 1);
}

TEST_F(Party, WithoutCoinsNothingIsCelebratedAndARetriggerOrTheLastGameStopsAutoPlay) {
  for (const char* run : {R"("FreeGamesRemaining":0)", R"("FreeGamesRemaining":9,"AdditionalFreeGamesAwarded":5)"}) {
    Win(0);
    EXPECT_EQ(cabinet.gameAutoPlay, true);
    Win(0, run);
    EXPECT_EQ(cabinet.gameAutoPlay, false);
  }
  EXPECT_EQ(Journal(), "");
}

TEST_F(Party, OnlyLeavingOnePlaysTheIntroAndShowsTheObjects) {
  for (const auto& [multiplier, played] : {std::pair{1, "+T"}, {1, ""}, {2, "+A"}, {3, "+T"}}) {
    for (auto* element : At("Display").FindAllInChildren<IMultiplierDisplayElement>())
      element->SetMultiplier(multiplier);
    EXPECT_EQ(Journal(), played) << multiplier;
  }
  EXPECT_TRUE(At("Two").IsActive());
  Perform("Display");
  EXPECT_FALSE(At("Two").IsActive());
  EXPECT_TRUE(At("Three").IsActive());
  At("Display").SetActive(false);
  EXPECT_FALSE(At("Three").IsActive());
}

}  // namespace

}  // namespace Pelzo::Games
