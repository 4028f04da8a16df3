#include "engine/flow/forwarders/WinsForwarder.h"
#include "runtime/drawing/SpriteRenderer.h"
#include "runtime/text/Label.h"
#include "tests/titles/TitleReels.h"
#include "titles/pindle/BonusPointsForwarder.h"

namespace Pelzo::Games {

namespace {

struct Banking : TitleReels {
  Banking() {
    Open("", R"(Data: { components: [BonusPointsForwarder] }
Jar: { at: [0, 400], components: [Label: { font: Lato-Heavy }, IncrementalRollupMeter: { rollupTime: 0, fixedIncrementAmount: 1 }] }
$p: { repeat: [Splash, Drip], template: InstantProbe }
Flight: { components: [DelayedBankingAnimation] }
Banking:
  components:
    - BankingController:
        { bonusPointsForwarder: Data, reelContainer: Window, symbolName: J, bankingAnimation: Flight,
          delayedParticleSystem: Splash, meterRollup: Jar, bankingSound: Drip, bankDestination: Jar })");
    Points(5);
    // Two on the second reel, and one in the middle of the fourth.
    SpinTo({3, 6, 3, 5, 3});
    Points(7);
    Settle();
  }

  void Points(int points) { At<BonusPointsForwarder>("Data").ForwardBonusPoints(points); }
  std::string Bank() { return At<Label>("Jar").Text(); }
  SpriteRenderer& Copy() { return At<SpriteRenderer>("Flight/BankingAnimationSprite"); }
  float DistanceTo(const Object& place) {
    return distance(Vec2(Copy().GetTransform().WorldPosition()), Vec2(place.GetTransform().WorldPosition()));
  }
  const Object& SymbolAt(SymbolLocation cell) { return Controller().Reels().SymbolAt(cell)->Owner(); }
};

TEST_F(Banking, TheUpperSymbolOfEachReelFliesInTurnAndCountsAsItArrives) {
  Perform("Banking");
  EXPECT_LT(DistanceTo(SymbolAt({1, 0})), 15);
  Advance(0.95);
  EXPECT_LT(DistanceTo(At("Jar")), 30);
  EXPECT_EQ(Bank() + Journal(), "5");

  ASSERT_TRUE(AdvanceUntil([this] { return Bank() == "6"; }));
  EXPECT_EQ(Journal(), "+Splash +Drip");
  EXPECT_LT(DistanceTo(SymbolAt({3, 1})), 15);
  EXPECT_EQ(finished, 0);
  Advance(1.1);
  EXPECT_EQ(Bank() + Journal(), "7+Splash +Drip");
  EXPECT_EQ(finished, 1);
  EXPECT_FALSE(Copy().sprite);
}

TEST_F(Banking, AnInterruptShowsTheServersCountAndNothingFliesOn) {
  Perform("Banking");
  Advance(0.5);
  Interrupt("Banking", true);
  EXPECT_EQ(Bank(), "7");
  Advance(0.1);
  EXPECT_FALSE(Copy().sprite);
  Advance(2);
  EXPECT_EQ(Probe("Drip").performed, 0);
  EXPECT_EQ(finished, 1);
}

TEST_F(Banking, TheSymbolsThatARefusedSpinLeavesInTheWindowDoNotFlyAgain) {
  Perform("Banking");
  Advance(2.2);
  Perform("Banking");
  EXPECT_EQ(finished, 2);
  EXPECT_EQ(Bank(), "7");
}

TEST_F(Banking, TheNextRunBeginsWithAnEmptyBankAlsoWhereTheServerLeavesOutZeros) {
  At("Banking").SetActive(false), At("Banking").SetActive(true);
  EXPECT_EQ(Bank(), "0");
}

TEST_F(Banking, TheBoardOfJackpotsIsBareOnceItIsSwitchedOff) {
  Build(R"(Wins: { components: [WinsForwarder] }
$o: { repeat: [One, Grand] }
Board:
  components:
    - BonusPointsProgressivesController:
        { winsForwarder: Wins, singleProgressiveObject: One,
          progressiveEntries: [{ progressiveName: Grand, startingProgressiveObjects: [Grand] }] })");
  At<WinsForwarder>("Wins").ForwardWins({{.ProgressiveLevelName = "Grand"}});
  EXPECT_TRUE(At("One").IsActive() && At("Grand").IsActive());
  At("Board").SetActive(false);
  EXPECT_FALSE(At("One").IsActive() || At("Grand").IsActive());
}

}  // namespace

}  // namespace Pelzo::Games
