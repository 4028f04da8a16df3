#include "engine/slot/idle/IdleController.h"
#include "engine/slot/idle/IdleManager.h"
#include "tests/engine/FlowStage.h"
#include "tests/engine/slot/reels/FakeReels.h"

namespace Pelzo::Games {

namespace {

class Idling : public FlowStage {
 protected:
  void BuildIdle(const std::string& kind, const std::string& fields) {
    Build(fmt::format(R"(Reels: {{ components: [FakeReels], children: {{ Reel0: {{}} }} }}
Gate: {{ template: Condition }}
Quick: {{ template: InstantProbe }}
Idle: {{ components: [{}: {{ reelContainer: Reels, {} }}] }})",
                      kind, fields),
          "ABC");
  }
  void Spin() { At<FakeReels>("Reels").Start(), Step(); }
  void Land() { At<FakeReels>("Reels").Land(), Step(); }
  void Complete(const char* probe) { Probe(probe).Complete(), Step(2); }
};

TEST_F(Idling, StepsLoopWhileTheReelsRestAndOnlyInterruptibleOnesAreCutShort) {
  BuildIdle("IdleManager", "idleDelays: [{ delay: A, interruptible: true }, { delay: B }, { delay: C, loop: false }]");
  EXPECT_EQ(Journal(), "+A +B +C");
  Complete("A"), Complete("C");
  EXPECT_EQ(Journal(), "+A");

  Spin();
  EXPECT_EQ(Journal(), "-A");
  Land();
  EXPECT_EQ(Journal(), "+A +B +C");
  Complete("B");
  EXPECT_EQ(Journal(), "+B") << "Performed twice, it must still loop only once.";
}

TEST_F(Idling, TheOverallConditionStartsAndStopsTheSteps) {
  int entered = 0;
  IdleManager::IdleEntered() += {this, [&] { ++entered; }};
  BuildIdle("IdleManager", "idleCondition: Gate, idleDelays: [{ delay: A, interruptible: true }]");
  EXPECT_EQ(entered, 1);
  EXPECT_EQ(Journal(), "");
  Condition("Gate").Set(true);
  Condition("Gate").Set(false);
  EXPECT_EQ(Journal(), "+A -A");
}

TEST_F(Idling, AStepsOwnConditionStartsItOnlyWhileIdle) {
  BuildIdle("IdleManager", "idleDelays: [{ delay: A, condition: Gate, interruptible: true }]");
  Condition("Gate").Set(true);
  Spin();
  Condition("Gate").Set(false), Condition("Gate").Set(true);
  EXPECT_EQ(Journal(), "+A -A");
}

TEST_F(Idling, AStepThatCannotBeInterruptedWaitsForItsOwnConditionInEachIdleTime) {
  BuildIdle("IdleManager", "idleDelays: [{ delay: A, condition: Gate }]");
  for (int i = 1; i <= 3; ++i) {
    EXPECT_EQ(Journal(), "");
    Condition("Gate").Set(true);
    EXPECT_EQ(Journal(), "+A") << i;
    Spin();
    Condition("Gate").Set(false);
    Complete("A");
    Land();
  }
}

TEST_F(Idling, AnInstantStepLoopsOnceAFrame) {
  BuildIdle("IdleManager", "idleDelays: [{ delay: Quick }]");
  Step(5);
  EXPECT_NEAR(Probe("Quick").performed, 6, 1);
}

TEST_F(Idling, TheSecondFlowOfAPairOutlastsASpinAndHoldsTheNextPairBack) {
  BuildIdle("IdleController", "interruptibleIdleComponent: A, uninterruptibleIdleComponent: B");
  Spin(), Land();
  EXPECT_EQ(Journal(), "-A +A -A +A");
  Complete("A"), Spin(), Land();
  EXPECT_EQ(Journal(), "+B");
  Complete("B");
  EXPECT_EQ(Journal(), "+A");
}

TEST_F(Idling, AListStartsOverAfterAnyInterruption) {
  BuildIdle("IdleController",
            R"(idleDelays: [{ delayElementComponent: A }, { delayElementComponent: B, interruptible: true },
    { delayElementComponent: C }])");
  Journal();
  Complete("A"), Spin(), Land();
  EXPECT_EQ(Journal(), "+B -B +A");
  Spin(), Land(), Complete("A");
  EXPECT_EQ(Journal(), "+A");
  Complete("A"), Complete("B"), Complete("C");
  EXPECT_EQ(Journal(), "+B +C +A");
}

}  // namespace

}  // namespace Pelzo::Games
