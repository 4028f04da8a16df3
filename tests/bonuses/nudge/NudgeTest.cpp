#include "engine/slot/wins/symbols/SymbolAnimationController.h"
#include "tests/bonuses/nudge/NudgeStage.h"

namespace Pelzo::Games {

namespace {

struct NudgeTest : NudgeStage {
  double SecondsOfNudge() {
    int frames = finished = 0;
    for (Perform("Nudge"); finished == 0 && frames < 600; ++frames) Step();
    return frames / 60.0;
  }
};

TEST_F(NudgeTest, EachReelTakesTheShorterWayRoundItsStrip) {
  Open();
  Land({3, 7, 12, 2, 0}, {3, 8, 10, 19, 10});
  std::vector<Ref<NudgeReel>> reels;
  for (NudgeReel* reel : scene->FindAllInChildren<NudgeReel>()) reels.emplace_back(reel);
  EXPECT_EQ(Controller().GetNudgeDistances(reels), (std::map<int, int>{{1, 1}, {2, -2}, {3, -3}, {4, -10}}));

  EXPECT_FALSE(Controller().ProcessSpinResult(Received(R"({"PreNudgeReelStops": [1, 1, 1, 1, 1]})")));
  EXPECT_TRUE(Controller().ProcessSpinResult(Received(R"({"ReelStops": [1, 1, 1, 1, 1]})")));
  EXPECT_TRUE(Controller().GetNudgeDistances(reels).empty());
}

TEST_F(NudgeTest, SymbolsSlideToTheFinalStopsAndKeepTheirInstancesAcrossTheSeam) {
  Open();
  Land({1, 18, 0, 5, 4}, {0, 1, 19, 5, 3});
  EXPECT_EQ(Seen(0) + Seen(1) + Seen(2), "BCDDEAABC");
  const Symbol* falling = Reels().Item(2)->GetSymbol(0);
  const Symbol* rising = Reels().Item(1)->GetSymbol(2);
  const auto height = [](const Symbol* symbol) { return symbol->GetTransform().WorldPosition().y; };

  Perform("Nudge");
  Advance(0.2);
  EXPECT_THAT(height(falling), testing::AllOf(testing::Gt(30), testing::Lt(120)));
  EXPECT_GT(height(rising), -120);
  ASSERT_TRUE(AdvanceUntil([this] { return finished == 1; }));
  EXPECT_EQ(Seen(0) + Seen(1) + Seen(2) + Seen(3) + Seen(4), "ABCBCDEABBAADEB");
  EXPECT_EQ(Reels().Item(2)->GetSymbol(1), falling);

  // The wins are shown on the symbols that have come in.
  At<SymbolAnimationController>("SymbolAnimations").AnimateSymbol({2, 1});
  EXPECT_LT(falling->GetTransform().position.z, 0);
}

TEST_F(NudgeTest, TheStepWaitsForTheLongestOfWhatItIsToldTo) {
  for (const auto& [set, seconds] : std::vector<std::pair<std::string, double>>{
           {"waitForSymbolAnimation: false", 0.45},
           {"waitForSymbolAnimation: true", 0.75},
           {"nudgeSpeed: 0.04", 1.25},
           {"waitForSound: true, nudgeAudio: { clip: Sound_Anticipation }", 2.3}}) {
    Open(set);
    Land({1, 1, 1, 1, 1}, {1, 0, 1, 1, 1});
    EXPECT_NEAR(SecondsOfNudge(), seconds, 0.06) << set;
  }
}

TEST_F(NudgeTest, AnInterruptLeavesTheFinalStopsWhetherOrNotTheStepHasBegun) {
  for (const bool begun : {true, false}) {
    Open();
    Land({1, 1, 1, 1, 1}, {1, 0, 1, 1, 1});
    if (begun) Perform("Nudge");
    Advance(0.1);
    Interrupt("Nudge", true);
    EXPECT_EQ(Seen(1), "ABC") << begun;
  }
  EXPECT_EQ(finished, 1);
}

TEST_F(NudgeTest, ASpinThatIsCalledOffDoesNotRepeatTheNudgeBefore) {
  Open();
  Land({1, 1, 1, 1, 1}, {1, 0, 1, 1, 1});
  SecondsOfNudge();
  Controller().Spin();
  Advance(0.5);
  Controller().CancelSpin();
  EXPECT_EQ(SecondsOfNudge(), 0);
  EXPECT_EQ(Seen(1), "ABC");
}

}  // namespace

}  // namespace Pelzo::Games
