#include "engine/flow/data/IDataForwarder.h"
#include "engine/flow/triggers/NagController.h"
#include "engine/slot/reels/ReelContainer.h"
#include "tests/engine/FlowStage.h"
#include "tests/support/FakeCabinet.h"
#include "tests/support/FakeCasinoManager.h"

namespace Pelzo::Games {
namespace {

class Triggers : public FlowStage {
 protected:
  FakeCabinet& cabinet = FakeCabinet::Install();
};

TEST_F(Triggers, TheEndOfARollupStartsTheStepsThatItCountsFor) {
  Build(R"(
Ends:
  components:
    - RollupCompleteDelayController: A
    - RollupCompleteDelayController: { rollupFinishedComponent: B, rollupFinishedCondition: Interrupted }
    - RollupCompleteDelayController: { rollupFinishedComponent: C, rollupFinishedCondition: NotInterrupted })",
        "ABC");
  cabinet.CompleteRollup(true);
  cabinet.CompleteRollup(false);
  EXPECT_EQ(Journal(), "+A +B +A +C");
}

TEST_F(Triggers, AStepWaitsForTheRollupUnlessThatHasEndedAlready) {
  Build(
      "Step: { components: [RollupCompleteDelayElement: { rollupCompleteDelay: A, rollupFinishedCondition: "
      "NotInterrupted }] }",
      "A");
  Perform("Step");
  cabinet.CompleteRollup(true);
  EXPECT_EQ(finished, 1);
  cabinet.CompleteRollup(false);
  EXPECT_EQ(Journal(), "");
  Perform("Step");
  Probe("A").Complete();
  EXPECT_EQ(Journal(), "+A");
  EXPECT_EQ(finished, 2);

  cabinet.WinRollupStartedEvent(1);
  Perform("Step");
  Interrupt("Step", false);
  EXPECT_EQ(Journal(), "");
  cabinet.CompleteRollup(false);
  Probe("A").Complete();
  EXPECT_EQ(Journal(), "+A");
  EXPECT_EQ(finished, 2);
}

TEST_F(Triggers, AChainStartsOverOnceAFrameWhileItsConditionPasses) {
  Build(R"(
Again: { template: Condition }
Chain: { components: [RestartableDelayController: { delayElements: [A], conditionComponent: Again }] })",
        "A");
  Condition("Again").Set(true);
  Perform("Chain");
  Step();
  Condition("Again").Set(false);
  Step(3);
  Probe("A").Complete();
  EXPECT_EQ(Journal(), "+A -A +A");
  EXPECT_EQ(finished, 1);
  Condition("Again").Set(true);
  Step();
  Probe("A").Complete();
  EXPECT_EQ(finished, 2);
}

TEST_F(Triggers, ANagGoesRoundUntilItIsStopped) {
  Build(R"(
Skippable: { components: [ButtonSlammableDelayController: [C]] }
Nag: { components: [NagController: { preNagDelayObject: A, nagDelayObject: B, betweenNagsDelayObject: Skippable }] })",
        "ABC");
  auto& nag = At<NagController>("Nag");
  nag.Nag(true);
  nag.Nag(true);
  for (const char* name : {"A", "B", "C", "B"}) Step(), Probe(name).Complete();
  EXPECT_EQ(Journal(), "+A +B +C -C +B +C");
  At("Nag").SetActive(false);
  Step();
  EXPECT_EQ(Journal(), "-B -A -C");
}

TEST_F(Triggers, ANagOfInstantStepsGoesRoundOnceAFrame) {
  Build("X: { template: InstantProbe }\nNag: { components: [NagController: { nagDelayObject: X }] }");
  At<NagController>("Nag").StartNag();
  Step(2);
  At<NagController>("Nag").StopNag();
  Step();
  EXPECT_EQ(Journal(), "+X +X +X -X");
}

TEST_F(Triggers, PopupsStartAStepEachOrOnceAQueue) {
  FakeCasinoManager& host = FakeCasinoManager::Install();
  Build(R"(
Once: { components: [PopupOpenedDelayController: A] }
Each: { components: [PopupOpenedDelayController: { popupDelayComponent: B, firstPopupOnly: false }] })",
        "AB");
  host.PopupOpenedEvent();
  host.PopupOpenedEvent();
  host.PopupQueueFinishedEvent();
  host.PopupOpenedEvent();
  EXPECT_EQ(Journal(), "+A +B +B +A +B");
}

TEST_F(Triggers, StepsRunWhileTheReelsSpinOrAnObjectIsOnOrAfterAMessage) {
  Build(R"(
Reels: { components: [SymbolList, SymbolPool: ., ReelContainer: { symbolPool: . }, PaylinesForwarder] }
Machine: { components: [ReelController: { reelContainer: Reels, paylinesForwarder: Reels }] }
Spin: { components: [ReelSpinStartDelayController: { reelController: Machine, delay: A }] }
Lamp: { active: false, components: [ObjectActivatedControlledDelay: B] }
Data: { components: [AllDataForwardedDelayController: C] })",
        "ABC");
  Step();
  auto& reels = At<ReelContainer>("Reels");
  reels.AllReelsStarted();
  At("Lamp").SetActive(true);
  reels.AllReelsStopped();
  At("Lamp").SetActive(false);
  At<IAllDataForwardedListener>("Data").AllDataForwarded("machine/spin");
  EXPECT_EQ(Journal(), "+A +B -A -B +C");
}

}  // namespace
}  // namespace Pelzo::Games
