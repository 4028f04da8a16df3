#include "engine/flow/contract/GameLoadUtility.h"
#include "tests/engine/FlowStage.h"

namespace Pelzo::Games {
namespace {

class FlowSteps : public FlowStage {};

TEST_F(FlowSteps, AStepTellsEachCallerOnceAndMayBePerformedAgainFromTheCompletion) {
  Build("", "A");
  Probe("A").PerformDelayAction([this] { Perform("A"); });
  Perform("A");
  Probe("A").Complete();
  EXPECT_EQ(finished, 1);
  EXPECT_TRUE(Probe("A").IsRunning());
  Interrupt("A", false);
  Interrupt("A", true);
  EXPECT_EQ(finished, 1);
}

TEST_F(FlowSteps, NoChainWaitsForAStepThatFailsOrIsGone) {
  struct Thrower : FlowStep {
    Routine FailLater() {
      co_await NextFrame();
      throw std::runtime_error("late");
    }
    void Perform() override {
      if (std::exchange(first, false)) throw std::runtime_error("early");
      FinishAfter(FailLater());
    }
    bool first = true;
  };
  auto& thrower = Spawn<Thrower>();
  thrower.PerformDelayAction(Counted());
  EXPECT_EQ(finished, 1);
  thrower.PerformDelayAction(Counted());
  Step();
  EXPECT_EQ(finished, 2);
  EXPECT_TRUE(TookError("early"));
  EXPECT_TRUE(TookError("late"));

  Build("", "A");
  Perform("A");
  At("A").Destroy();
  Step();
  EXPECT_EQ(finished, 3);
}

TEST_F(FlowSteps, AStepThatIsSwitchedOffFinishesUnlessItsChainIsInterruptedAtOnce) {
  Build("Wait: { components: [DelayedTime: 5] }");
  for (const bool interrupted : {true, false}) {
    At("Wait").SetActive(true);
    Perform("Wait");
    At("Wait").SetActive(false);
    if (interrupted) Interrupt("Wait", false);
    EXPECT_EQ(finished, 0);
    Step();
  }
  EXPECT_EQ(finished, 1);
  Perform("Wait");
  EXPECT_EQ(finished, 2);
}

TEST_F(FlowSteps, TheRunningStepsAreListedByTheirPaths) {
  Build("Chain: { components: [DelayController: [A, B, C]] }", "ABC");
  Perform("Chain");
  Probe("A").Complete();
  EXPECT_THAT(ListRunningSteps(), testing::MatchesRegex("FlowScene1/B [^\n]*\nFlowScene1/Chain [^\n]*\n"));
}

TEST_F(FlowSteps, WorkThatNeedsTheGameWaitsForItAndNotForAPreload) {
  gameLayer.Unload();
  std::string ran;
  Subscriptions ended;
  auto gone = std::make_unique<Tracked>();
  GameLoadUtility::RunAfterGameLoaded([&] { ran += "main "; });
  GameLoadUtility::RunAfterGameLoaded([&] { ran += "any "; }, false);
  GameLoadUtility::RunAfterGameLoaded(ended, [&] { ran += "ended "; });
  GameLoadUtility::RunAfterGameLoaded({gone.get(), [&] { ran += "gone "; }});
  ended.Clear();
  gone.reset();
  gameLayer.Preload("Other");
  EXPECT_EQ(ran, "");
  gameLayer.Load("Game");
  GameLoadUtility::RunAfterGameLoaded([&] { ran += "now"; });
  EXPECT_EQ(ran, "any main now");
}

}  // namespace
}  // namespace Pelzo::Games
