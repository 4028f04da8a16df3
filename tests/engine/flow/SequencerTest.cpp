#include "engine/flow/sequencers/DelayController.h"
#include "tests/engine/FlowStage.h"

namespace Pelzo::Games {
namespace {

class Sequencers : public FlowStage {
 protected:
  /// "AB|C" starts A and B together, and C after them.
  void Chain(std::string_view groups, Sequencer::Barrier barrier = Sequencer::Barrier::AllStarted) {
    Build("", "ABCDE");
    chain.barrier = barrier;
    for (std::size_t i = 0; i < groups.size(); ++i) {
      if (groups[i] != '|') chain.AddDelayElement(Probe(groups.substr(i, 1)), groups.substr(i + 1).starts_with('|'));
    }
  }
  std::string Start() { return chain.PerformDelayAction(Counted()), Journal(); }
  std::string Complete(std::string_view name) { return Probe(name).Complete(), Journal(); }
  std::string Stop(bool callDelayFinished) { return chain.InterruptReset(callDelayFinished), Journal(); }

  Sequencer chain;
};

TEST_F(Sequencers, AChainWithNothingToWaitForFinishesInsideThePerform) {
  Start();
  EXPECT_EQ(finished, 1);
  Chain("AB|C");
  chain.AddDelayElement(nullptr, true);
  for (const char* name : {"A", "B", "C"}) Probe(name).instant = true;
  EXPECT_EQ(Start(), "+A +B +C");
  EXPECT_EQ(finished, 2);
}

TEST_F(Sequencers, AGroupWaitsForAllBeforeIt) {
  Chain("ABC|D");
  Probe("A").instant = true;
  EXPECT_EQ(Start(), "+A +B +C");
  EXPECT_EQ(Complete("C"), "");
  EXPECT_EQ(Start(), "") << "A second caller only joins.";
  EXPECT_EQ(Complete("B"), "+D");
  EXPECT_EQ(finished, 0);
  EXPECT_EQ(Complete("D"), "");
  EXPECT_EQ(finished, 2);
}

TEST_F(Sequencers, AGroupMayWaitForTheClosingStepAloneButTheChainEndsWithItsSlowest) {
  Chain("ABC|D|E", Sequencer::Barrier::ClosingStep);
  EXPECT_EQ(Start(), "+A +B +C");
  EXPECT_EQ(Complete("C"), "+D");
  EXPECT_EQ(Complete("B"), "");
  EXPECT_EQ(Complete("D"), "+E");
  Complete("E");
  EXPECT_EQ(finished, 0);
  Complete("A");
  EXPECT_EQ(finished, 1);
}

TEST_F(Sequencers, AnInterruptReachesTheUnfinishedStepsBackwardsAndThenThoseToCome) {
  for (const auto& [barrier, expected] : {std::pair{Sequencer::Barrier::AllStarted, "-D -B -E"},
                                          std::pair{Sequencer::Barrier::ClosingStep, "-D -B -A -E"}}) {
    chain.ClearDelayElements();
    Chain("A|BCD|E", barrier);
    Start();
    Complete("A");
    Complete("C");
    EXPECT_EQ(Stop(false), expected);
    EXPECT_EQ(Stop(true), "-A -B -C -D -E");
    EXPECT_EQ(finished, 0);
  }
  EXPECT_EQ(Start(), "+A");
  Stop(true);
  EXPECT_EQ(finished, 1);
}

TEST_F(Sequencers, AStepThatInterruptsItsOwnChainEndsTheGroupThere) {
  Chain("ABC|D");
  Probe("B").onPerform = [this] { chain.InterruptReset(true); };
  EXPECT_EQ(Start(), "+A +B -B -A -C -D");
  EXPECT_EQ(finished, 1);
  EXPECT_FALSE(chain.SequenceRunning());
}

TEST_F(Sequencers, ACompletionFromAnInterruptOrAnEarlierRunMovesNothing) {
  struct Stubborn : IDelayElement, Tracked {
    void PerformDelayAction(DelayFinished delayFinished) override { told.push_back(delayFinished); }
    void InterruptReset(bool) override { told.back()(*this); }
    std::vector<DelayFinished> told;
  } stubborn;
  chain.AddDelayElement(stubborn, true);
  Chain("A|B");
  Start();
  EXPECT_EQ(Stop(false), "-A -B");
  stubborn.told[0](stubborn);
  Start();
  stubborn.told[0](stubborn);
  EXPECT_EQ(Journal(), "");
  for (int twice = 0; twice < 2; ++twice) stubborn.told[1](stubborn);
  EXPECT_EQ(Journal(), "+A");
  EXPECT_EQ(finished, 0);
}

TEST_F(Sequencers, ARunThatIsStartedFromACompletionOrAnInterruptIsWhole) {
  Chain("AB");
  chain.PerformDelayAction([this] { chain.PerformDelayAction(Counted()); });
  Complete("A");
  EXPECT_EQ(Complete("B"), "+A +B");
  Probe("B").onInterrupt = [this] { chain.PerformDelayAction(Counted()); };
  EXPECT_EQ(Stop(false), "-B +A +B");
  Complete("A");
  Complete("B");
  EXPECT_EQ(finished, 1);
}

TEST_F(Sequencers, RemovingStepsKeepsThePlace) {
  Chain("A|B|C|D");
  Start();
  Complete("A");
  EXPECT_EQ(chain.RemoveDelayElement(Probe("E")), -1);
  EXPECT_EQ(chain.RemoveDelayElement(Probe("A")), 0);
  EXPECT_EQ(Journal(), "-A");
  EXPECT_EQ(chain.RemoveDelayElement(Probe("B")), 0);
  EXPECT_EQ(Journal(), "-B +C");
  Probe("D").onPerform = [this] { chain.RemoveDelayElement(Probe("E")); };
  chain.RemoveDelayElement(Probe("D"));
  chain.AddDelayElement(Probe("D"), false);
  chain.AddDelayElement(Probe("E"), false);
  EXPECT_EQ(Complete("C"), "-D +D -E");
  Complete("D");
  EXPECT_EQ(finished, 1);
}

TEST_F(Sequencers, ClearingARunningChainTellsWhoeverWaits) {
  Chain("A|B");
  Start();
  chain.ClearDelayElements();
  EXPECT_EQ(Journal(), "-A -B");
  EXPECT_EQ(finished, 1);
  EXPECT_EQ(Start(), "");
}

TEST_F(Sequencers, AChainIsWrittenALineAStep) {
  Build(R"(
Glow$i: { repeat: 2, template: Probe }
Script:
  components:
    - DelayController:
        - A
        - ProbeStep: { instant: true }
        - together:
            - Glow*
            - DelayController: [B, C]
        - D)",
        "ABCD");
  Perform("Script");
  EXPECT_EQ(Journal(), "+A");
  EXPECT_EQ(Complete("A"), "+(ProbeStep) +Glow0 +Glow1 +B");
  EXPECT_EQ(Complete("B"), "+C");
  EXPECT_EQ(Complete("C") + Complete("Glow1"), "");
  EXPECT_EQ(Complete("Glow0"), "+D");
}

TEST_F(Sequencers, ChainsOfContentNestAndOneThatNeverWokeIgnoresInterrupts) {
  Build(R"(
Inner: { components: [DelayController: { delayElements: [{ delayElement: A, waitForActiveDelays: false }, { delayElement: B }] }] }
Asleep: { active: false, components: [DelayController: { delayElements: [{ delayElement: D }] }] }
Outer: { components: [DelayController: { delayElements: [{ delayElement: Inner }, { delayElement: C }, { delayElement: Asleep }] }] })",
        "ABCD");
  Perform("Outer");
  EXPECT_EQ(Journal(), "+A +B");
  Complete("A");
  EXPECT_EQ(Complete("B"), "+C");
  Interrupt("Outer", true);
  EXPECT_EQ(Journal(), "-C");
  EXPECT_EQ(finished, 1);
}

}  // namespace
}  // namespace Pelzo::Games
