#include "engine/slot/messages/MessageController.h"
#include "engine/slot/messages/MessageCycleController.h"
#include "engine/slot/messages/MessageCycleManager.h"
#include "tests/engine/FlowStage.h"
#include "tests/engine/slot/reels/FakeReels.h"

namespace Pelzo::Games {

namespace {

/// Three messages, whose intros are the probes A to C and whose outros a to c.
class OlderCycle : public FlowStage {
 protected:
  void BuildCycle(const std::string& fields, const std::string& second = "", const std::string& objects = "") {
    Build(fmt::format(R"(Reels: {{ components: [FakeReels], children: {{ Reel0: {{}} }} }}
Gate: {{ template: Condition }}
Cycle:
  components:
    - MessageCycleController: {{ reelContainer: Reels, {} messages: [{{ intro: A, outro: a, isDefaultMessage: true }},
        {{ intro: B, outro: b, {} }}, {{ intro: C, outro: c }}] }}
{})",
                      fields, second, objects),
          "ABCabcR");
  }
  void Start(const std::string& fields = "", const std::string& second = "") {
    BuildCycle(fields, second);
    Perform("Cycle");
    Advance(4.9);
    EXPECT_EQ(Journal(), "");
    Advance(0.2);
  }
  void Complete(const char* probe) { Probe(probe).Complete(), Step(6); }
  int Current() { return At<MessageCycleController>("Cycle").CurrentDelayIndex(); }
};

TEST_F(OlderCycle, AMessageWhoseConditionFailsIsSkipped) {
  Start("", "condition: Gate");
  Complete("C"), Complete("A");
  EXPECT_EQ(Journal(), "+a +C +c +A +a +C");
}

TEST_F(OlderCycle, WithoutALoopItFinishesOnceAfterOneChange) {
  Start("loop: false,");
  Perform("Cycle");
  Complete("B");
  Interrupt("Cycle", true);
  EXPECT_EQ(Journal(), "+a +B");
  EXPECT_EQ(finished, 1);
}

TEST_F(OlderCycle, ASpinDuringAnOutroFinishesTheChangeAtOnce) {
  Start("crossfadeDelays: false,");
  At<FakeReels>("Reels").Start();
  Advance(10);
  EXPECT_EQ(Journal(), "+a -a +B -B");
  EXPECT_EQ(Current(), 1);
}

TEST_F(OlderCycle, WhateverPlaysItWhileTheGameIsIdleASpinDuringAnOutroLeavesTheNextMessageOnDisplay) {
  for (const char* player :
       {"IdleManager: { reelContainer: Reels, idleDelays: [{ delay: Cycle, interruptible: true }] }",
        "IdleController: { reelContainer: Reels, interruptibleIdleComponent: Cycle }"}) {
    BuildCycle("crossfadeDelays: false,", "", fmt::format("Idle: {{ components: [{}] }}", player));
    Advance(5.1);
    At<FakeReels>("Reels").Start();
    Advance(10);
    EXPECT_EQ(Journal(), "+a -a +B -B") << player;
    At<FakeReels>("Reels").Land();
    Advance(5.1);
    EXPECT_EQ(Journal(), "+b") << player;
  }
}

TEST_F(OlderCycle, OneThatIsStartedWhileHiddenBeginsWhenItIsShown) {
  BuildCycle("");
  At("Cycle").SetActive(false);
  Perform("Cycle");
  Advance(10);
  At("Cycle").SetActive(true);
  Advance(4.9);
  EXPECT_EQ(Journal(), "");
  Advance(0.2);
  EXPECT_EQ(Journal(), "+a +B");
}

TEST_F(OlderCycle, AfterTheRulesItGoesOnFromTheDefaultMessage) {
  BuildCycle("gameRulesController: Rules, gameRulesClosedResetDelay: R,", "",
             "Rules: { components: [GameRulesController] }");
  Perform("Cycle");
  Advance(5.1);
  Complete("a"), Complete("B");
  At("Cycle").SetActive(false);
  At<GameRulesController>("Rules").Closed();
  Journal();
  At("Cycle").SetActive(true);
  EXPECT_EQ(Journal(), "+R");
  EXPECT_EQ(Current(), 0);
  Advance(5.1);
  EXPECT_EQ(Journal(), "+a +B");
}

TEST_F(OlderCycle, AnInterruptDuringAnOutroLeavesTheNextMessageOnDisplay) {
  Start("crossfadeDelays: false,");
  Interrupt("Cycle", true), Interrupt("Cycle", true);
  EXPECT_EQ(Journal(), "+a -a +B -B");
  EXPECT_EQ(Current(), 1);
}

TEST_F(OlderCycle, ASpinMayResetItToTheDefaultMessage) {
  Start("reelSpinCancelResetDelay: R,");
  At<FakeReels>("Reels").Start();
  Interrupt("Cycle", true);
  EXPECT_EQ(Journal(), "+a +B -a -B +R");
  EXPECT_EQ(Current(), 0);
}

/// The messages A, B, C and, outside the cycle, X. Each has the probes "AIn", "AIdle" and "AOut".
class NewerCycle : public FlowStage {
 protected:
  void Start(const std::string& fields = "", const std::string& probe = "Probe") {
    Build(fmt::format(R"(Rules: {{ components: [GameRulesController] }}
$m:
  repeat: [A, B, C, X]
  components: [MessageCycleMessage: [{{ playType: FadeIn, delay: $mIn }}, {{ playType: Idle, delay: $mIdle }}, {{ playType: FadeOut, delay: $mOut }}]]
  children: {{ $mIn: {{ template: {1} }}, $mIdle: {{ template: {1} }}, $mOut: {{ template: {1} }} }}
Cycle:
  components:
    - MessageCycleManager: {{ {0} messages: [A, B, C], defaultMessage: A, gameRulesController: Rules, preCycleWaitDelay: {{ DelayedTime: 5 }} }})",
                      fields, probe));
    Perform("Cycle");
    Advance(5.1);
  }
  void Complete(const std::string& probe) { Probe(probe.substr(0, 1) + "/" + probe).Complete(), Step(2); }
  MessageCycleManager& Cycle() { return At<MessageCycleManager>("Cycle"); }
};

TEST_F(NewerCycle, MessagesFollowEachOtherAndWrap) {
  Start();
  for (const char* probe : {"AOut", "BIn", "BIdle", "BOut", "CIn", "CIdle", "COut"}) Complete(probe);
  EXPECT_EQ(Journal(), "+AOut +BIn +BIdle +BOut +CIn +CIdle +COut +AIn");
  EXPECT_EQ(finished, 0);
}

TEST_F(NewerCycle, AnInterruptFinishesAChangeOnceAndStopsTheCycle) {
  Start();
  Interrupt("Cycle", true), Interrupt("Cycle", true);
  Advance(10);
  EXPECT_EQ(Journal(), "+AOut -AOut -BIn");
  EXPECT_EQ(Cycle().CurrentDelayIndex(), 1);
  EXPECT_EQ(finished, 1);
}

TEST_F(NewerCycle, AfterLongPlayTheNextStartSkipsTheWait) {
  Start("crossFade: true,");
  EXPECT_EQ(Journal(), "+AOut +BIn");
  Interrupt("Cycle", true);
  Advance(20);
  Journal();
  Perform("Cycle");
  EXPECT_EQ(Journal(), "+BOut +CIn");
}

TEST_F(NewerCycle, ASwapStopsTheCycleAndTheWayBackRestoresItsMessage) {
  Start();
  Complete("AOut"), Complete("BIn"), Journal();
  Cycle().SwapTo(At<MessageCycleMessage>("X"), false);
  Complete("BOut"), Complete("XIn");
  Cycle().SwapBack();
  Complete("XOut"), Complete("BIn");
  Advance(10);
  EXPECT_EQ(Journal(), "-BIdle +BOut +XIn +XOut +BIn");
}

TEST_F(NewerCycle, AFadeThatTheRulesSnappedPlaysAgainAndOnlyTheDefaultShows) {
  Start();
  At<GameRulesController>("Rules").Opened();
  Journal();
  At<GameRulesController>("Rules").Closed();
  Perform("Cycle");
  Advance(5.1);
  EXPECT_EQ(Journal(), "-BOut -AIn +AOut");
}

TEST_F(NewerCycle, AfterABonusTheListStartsOverWithOnlyTheFirstOnDisplay) {
  Start();
  Complete("AOut"), Complete("BIn"), Journal();
  At("Cycle").SetActive(false), At("Cycle").SetActive(true);
  EXPECT_EQ(Journal(), "-BIdle -BOut -AIn");
}

TEST_F(NewerCycle, TheNextMessageCanBeSnappedIn) {
  Start();
  Complete("AOut"), Complete("BIn"), Journal();
  Cycle().SetNextMessage(0, false, true);
  EXPECT_EQ(Journal(), "-BIdle -BOut -AIn");
  EXPECT_EQ(Cycle().NextDelayIndex(), 1);
}

TEST_F(NewerCycle, InstantMessagesChangeOnceAFrame) {
  Start("", "InstantProbe");
  const int before = Probe("A/AIn").performed;
  Step(6);
  EXPECT_EQ(Probe("A/AIn").performed - before, 2);
}

TEST_F(FlowStage, ChosenMessagesJumpInUnderTheIntroAndPlayAfterwards) {
  Author("Slide: !Clip { tracks: { position.x: { 0: 0, 1: 100 } } }");
  Build(R"($m: { repeat: [Board, Intro, A, B, S], components: [ClipPlayer: { clips: [Slide] }] }
Messages:
  components:
    - MessageController:
        animationsToPlay: [{ animation: Board, clip: Slide }]
        introMessage: { animation: Intro, clip: Slide }
        cyclicalMessages: [{ animation: A, clip: Slide }, { animation: B, clip: Slide }]
        sequentialMessages: [{ animation: S, clip: Slide }])");
  auto& messages = At<MessageController>("Messages");
  const auto x = [&](const char* name) { return At(name).GetTransform().position.x; };

  Step();
  EXPECT_EQ(x("Board"), 100);
  messages.CyclicalMessageIndex = 7;
  messages.SequentialMessageIndex = 1;
  Perform("Messages");
  Advance(0.5);
  EXPECT_EQ(x("B"), 100);
  EXPECT_NEAR(x("Intro"), 50, 4);
  Interrupt("Messages", false);
  Perform("Messages");
  EXPECT_EQ(finished, 2);

  messages.NextCyclicalMessage();
  Perform("Messages");
  Advance(0.5);
  EXPECT_NEAR(x("A"), 50, 4);
  EXPECT_EQ(x("Intro"), 100);
  EXPECT_EQ(x("S"), 0);
}

}  // namespace

}  // namespace Pelzo::Games
