#include <set>
#include <sstream>

#include "engine/flow/conditions/ConditionalBase.h"
#include "engine/flow/controls/Button.h"
#include "engine/flow/controls/DashControlLease.h"
#include "engine/flow/data/GenericDataForwarder.h"
#include "engine/flow/structure/DelayedTime.h"
#include "runtime/text/Label.h"
#include "tests/engine/FlowStage.h"
#include "tests/support/FakeCabinet.h"
#include "tests/support/Gestures.h"
#include "tests/support/Messages.h"

namespace Pelzo::Games {
namespace {

class Structure : public FlowStage {
 protected:
  /// The step stands among the probes A and B, the instant probes X, Y and Z, and the failing condition If.
  void BuildStep(const std::string& step) {
    Build("Step: { components: [" + step + R"(] }
X: { template: InstantProbe }
Y: { template: InstantProbe }
Z: { template: InstantProbe }
If: { template: Condition })",
          "AB");
    finished = 0;
    Journal();
  }

  /// Plays a script and tells what happened, with "done" for a completion. The words are "perform", "interrupt" and
  /// "drop" for the step, "pass" and "fail" for the condition, "frame", and a probe's name to complete it.
  std::string Play(const std::string& script) {
    std::istringstream words(script);
    for (std::string word; words >> word;) {
      if (word == "perform") At<IDelayElement>("Step").PerformDelayAction([] { FlowJournal::Instance().Note("done"); });
      if (word == "interrupt" || word == "drop") Interrupt("Step", word == "interrupt");
      if (word == "pass" || word == "fail") Condition("If").Set(word == "pass");
      if (word == "cleanup") At<ICleanup>("Step").Cleanup();
      if (word == "frame") Step();
      if (word.size() == 1) Probe(word).Complete();
    }
    return Journal();
  }

  struct Case {
    std::string step;
    std::string script;
    std::string journal;
  };
  void Expect(std::initializer_list<Case> cases) {
    for (const Case& each : cases) {
      BuildStep(each.step);
      EXPECT_EQ(Play(each.script), each.journal) << each.step << ": " << each.script;
      scene->Destroy();
      Step();
    }
  }
};

TEST_F(Structure, StepsSteerOtherSteps) {
  Expect({
      {"NoWaitDelay: A", "perform interrupt", "+A done -A"},
      {"DelayCompleteAction: { performDelay: A, completeDelay: B }", "perform A", "+A +B done"},
      {"DelayCompleteAction: { performDelay: A, completeDelay: B }", "perform drop drop", "+A -A +B -A +B"},
      {"DelayedInterrupt: [B, A]", "perform interrupt", "-B -A done"},
      {"CleanupElement: { targetObjects: [B, ~], doNotUse: A }", "perform interrupt", "~B ~A done"},
      {"CleanupElement: { targetObjects: [A], performCleanupInInterrupt: true }", "perform drop", "~A done ~A"},
  });
  BuildStep("DelayedInterrupt: { targetObjects: [A], callDelayFinishedOnPerform: true }");
  Perform("A");
  Perform("Step");
  EXPECT_EQ(finished, 2);
}

TEST_F(Structure, StepsBranchOnAndWaitForConditions) {
  const std::string optional = "ConditionalDelayElement: { conditionComponent: If, delayElementComponent: A";
  const std::string either = "PassFailConditionalDelayElement: { condition: If, passFlow: A, failFlow: B";
  Expect({
      {optional + " }", "perform pass perform A", "-A done +A done"},
      {optional + ", checkConditionInInterrupt: true }", "perform drop pass drop", "done -A"},
      {"ConditionalDelayElement: { delayElementComponent: A }", "perform interrupt", "+A -A done"},
      {either + " }", "perform pass interrupt drop perform A drop", "+B -B done +A done"},
      {either + ", checkConditionInterrupt: true }", "drop pass drop", "-B -A"},
      {"DelayedWaitForCondition: If", "perform frame pass fail pass perform", "done done"},
      {"DelayedWaitForCondition: If", "perform drop pass", ""},
  });
}

TEST_F(Structure, ALoopFinishesWhereItIsToldAndOnlyACleanupStopsIt) {
  const std::string thrice = "LoopingDelayElement: { loopCount: 3, delay: ";
  Expect({
      {thrice + "X }", "perform", "+X +X +X done"},
      {thrice + "A, waitType: NoWait }", "perform A A A", "+A done +A +A"},
      {thrice + "X, waitType: WaitXBegin, iterationsForInterrupt: 1 }", "perform", "done +X +X +X"},
      {thrice + "X, waitType: WaitXComplete, iterationsForInterrupt: 2 }", "perform", "+X +X done +X"},
      {thrice + "X, waitType: WaitXComplete, iterationsForInterrupt: 7 }", "perform", "+X +X +X done"},
      {"LoopingDelayElement: { delay: A, waitType: WaitXBegin }", "perform", "+A done"},
      {thrice + "A }", "perform interrupt A cleanup A", "+A done +A -A"},
      {thrice + "A }", "perform A perform A A A", "+A +A -A +A +A +A done done"},
      {"LoopingDelayElement: X", "perform frame frame cleanup frame", "+X +X +X -X"},
  });
}

TEST_F(Structure, ALoopPausesBetweenIterationsAndEndsWithItsObject) {
  BuildStep("LoopingDelayElement: { delay: X, timeBetweenDelay: 1 }");
  Perform("Step");
  Advance(2.5);
  EXPECT_EQ(Journal(), "+X +X +X");
  EXPECT_EQ(finished, 0);
  At("Step").SetActive(false);
  Step();
  EXPECT_EQ(finished, 1);
}

TEST_F(Structure, ARandomStepExhaustsItsListAndAvoidsRepeatsWhereItCan) {
  BuildStep("RandomDelayElement: { availableDelays: [X, Y, Z], exhaustAllDelays: true }");
  std::set<std::string> orders;
  char last = 0;
  for (int round = 0; round < 40; ++round) {
    const std::string journal = Play("perform perform perform");
    const std::string picks{journal[1], journal[9], journal[17]};
    EXPECT_THAT(picks, testing::UnorderedElementsAre('X', 'Y', 'Z'));
    EXPECT_NE(picks.front(), std::exchange(last, picks.back()));
    orders.insert(picks);
  }
  EXPECT_GT(orders.size(), 2);
  Expect({
      {"RandomDelayElement: [A]", "perform A perform interrupt drop", "+A done +A -A done"},
      {"RandomDelayElement", "perform", "done"},
  });
}

TEST_F(Structure, AConditionalChainChoosesItsStepsAtEachPerform) {
  Build(R"(
Step: { components: [ConditionalDelayController: [Maybe:ProbeStep, A]] }
Maybe: { components: [ProbeStep, ProbeCondition] })",
        "A");
  EXPECT_EQ(Play("perform"), "+A");
  Condition("Maybe").Set(true);
  EXPECT_EQ(Play("perform"), "-A done +Maybe");
  Probe("Maybe").Complete();
  EXPECT_EQ(Play("A"), "+A done");
}

TEST_F(Structure, AWaitIsJoinedBySecondCallersAndRestartedOnlyOnRequest) {
  BuildStep("DelayedTime: 1");
  auto& wait = At<DelayedTime>("Step");
  EXPECT_FALSE(wait.RestartWaitTime());
  Perform("Step");
  Advance(0.5);
  Perform("Step");
  EXPECT_FALSE(wait.ChangeDelayTime(2, false));
  Advance(0.5);
  EXPECT_EQ(finished, 2);

  Perform("Step");
  Advance(1.5);
  EXPECT_TRUE(wait.ChangeDelayTime(1, true));
  Advance(0.9);
  EXPECT_EQ(finished, 2);
  Advance(0.1);
  EXPECT_EQ(finished, 3);
}

TEST_F(Structure, AWaitForInputTakesTheDashButtonOnceAndUndoesOnlyWhatItDid) {
  FakeCabinet& cabinet = FakeCabinet::Install();
  FakeCabinet::Button& spin = cabinet.ButtonOf(DashButtonType::Spin);
  BuildStep("DelayedWaitForInput: { maxWaitTime: 2 }");
  DashControlLease other;
  other.Take(false);
  Interrupt("Step", false);
  EXPECT_EQ(spin.holds, 1);

  EXPECT_EQ(Play("perform perform"), "");
  EXPECT_TRUE(cabinet.Press());
  EXPECT_EQ(Journal(), "done done");
  EXPECT_EQ(spin.holds, 1);
  EXPECT_FALSE(spin.enabled);

  Perform("Step");
  Advance(1.9);
  EXPECT_EQ(finished, 0);
  Advance(0.1);
  EXPECT_EQ(finished, 1);
  EXPECT_EQ(spin.holds, 1);
}

TEST_F(Structure, AWaitForInputHearsAGamesButtonWithOrWithoutTheDash) {
  FakeCabinet& cabinet = FakeCabinet::Install();
  Build(R"(
Eye: { components: [Camera] }
Start: { components: [BoxCollider, Games.Button: { enabled: false }] }
Alone: { components: [DelayedWaitForInput: Start] }
Both: { components: [DelayedWaitForInput: { targetButton: Start, useBothButtons: true }] })");
  Perform("Alone");
  EXPECT_FALSE(cabinet.Press());
  Tap(At("Start"));
  EXPECT_EQ(finished, 1);
  Perform("Both");
  EXPECT_TRUE(At<Button>("Start").IsEnabled());
  EXPECT_TRUE(cabinet.Press());
  EXPECT_EQ(finished, 2);
  EXPECT_FALSE(At<Button>("Start").IsEnabled());
}

TEST_F(Structure, StepsSetConditionsAndShowForwardedValues) {
  Build(R"(
Data: { components: [GenericDataForwarder: { dataPieces: [{ paths: Left, type: Int }, { paths: Last, type: Bool }] }] }
Flag: { components: [SetableCondition] }
$t: { repeat: [Count, Truth], rect: {}, components: [Label: { text: "-", font: Lato-Heavy }] }
Step:
  components:
    - DelayController:
        - DelayedSetCondition: { condition: Flag, newValue: true }
        - DelayedSetValues:
            - { textComponent: Count, dataForwarder: Data, genericDataName: Left }
            - { textComponent: Truth, dataForwarder: Data, genericDataName: Last })");
  Perform("Step");
  EXPECT_TRUE(At<SetableCondition>("Flag").Passes());
  EXPECT_EQ(At<Label>("Count").Text(), "-");
  At<GenericDataForwarder>("Data").ForwardData(Received(R"({"Left": 7, "Last": true})"));
  Perform("Step");
  EXPECT_EQ(At<Label>("Count").Text(), "7");
  EXPECT_EQ(At<Label>("Truth").Text(), "True");
}

}  // namespace
}  // namespace Pelzo::Games
