#include "engine/flow/animation/AnimatorEventController.h"
#include "engine/flow/animation/PlayableTracker.h"
#include "runtime/animation/Animator.h"
#include "runtime/content/ContentError.h"
#include "runtime/pointer/Collider.h"
#include "tests/engine/FlowStage.h"

namespace Pelzo::Games {
namespace {

class AnimationSteps : public FlowStage {
 protected:
  AnimationSteps() {
    Author(R"(
Slide: !Clip { tracks: { position.x: { 0: 10, 2: 30 } } }
Hop: !Clip { tracks: { position.x: { 0: 40, 1: 50 } } }
Sway: !Clip { wrap: Loop, tracks: { position.x: { 0: 60, 1: 70 } } })");
  }

  /// The step plays on its own object.
  void BuildStep(const std::string& kind, const std::string& fields) {
    Build("Step: { components: [ClipPlayer, " + kind + ": { animationComponent: ., " + fields + " }] }");
    finished = 0;
  }
  float X(std::string_view path = "Step") { return At(path).GetTransform().WorldPosition().x; }
  bool Plays(std::string_view path = "Step") { return At<ClipPlayer>(path).IsPlaying(); }
};

TEST_F(AnimationSteps, AClipIsWaitedForOrJumpsToItsEnd) {
  BuildStep("DelayedAnimation", "animationClip: Slide");
  Perform("Step");
  Advance(1.9);
  EXPECT_EQ(finished, 0);
  Advance(0.2);
  EXPECT_EQ(finished, 1);

  Perform("Step");
  Advance(1);
  EXPECT_NEAR(X(), 20, 0.5);
  Interrupt("Step", false);
  Advance(2);
  EXPECT_EQ(X(), 30);
  EXPECT_EQ(finished, 1);
}

TEST_F(AnimationSteps, PosesAndWhatCannotPlayFinishInsideThePerform) {
  const std::pair<std::string, float> cases[] = {
      {"animationClip: Slide, playType: FirstFrame", 10},
      {"animationClip: Slide, playType: LastFrame", 30},
      {"animationClip: Slide, enabled: false", 30},
      {"", 0},
  };
  for (const auto& [fields, x] : cases) {
    BuildStep("DelayedAnimation", fields);
    Perform("Step");
    EXPECT_EQ(finished, 1) << fields;
    EXPECT_EQ(X(), x) << fields;
  }
}

TEST_F(AnimationSteps, ALoopingClipPlaysOnUntilACleanup) {
  BuildStep("DelayedAnimation", "animationClip: Sway");
  Perform("Step");
  EXPECT_EQ(finished, 1);
  Interrupt("Step", true);
  Advance(1.5);
  EXPECT_TRUE(Plays());
  At<ICleanup>("Step").Cleanup();
  EXPECT_FALSE(Plays());
  EXPECT_EQ(X(), 60);
}

TEST_F(AnimationSteps, AResetInMidPlayStaysOnTheFirstFrameAndLetsTheChainGoOn) {
  BuildStep("DelayedAnimation", "animationClip: Slide, resetAnimationWhenDisabled: true");
  Perform("Step");
  Advance(1);
  At("Step").SetActive(false);
  Step(2);
  EXPECT_EQ(X(), 10);
  EXPECT_EQ(finished, 1);
}

TEST_F(AnimationSteps, AClipPlaysWhenItsChainStartsWithTheSameActivation) {
  Build(R"(
Step:
  components:
    - ObjectActivatedControlledDelay: .
    - DelayedAnimation: { animationComponent: ., animationClip: Slide }
    - ClipPlayer)");
  Advance(1);
  EXPECT_NEAR(X(), 20, 0.5);
}

TEST_F(AnimationSteps, AClipThatDoesNotFitItsPlayerIsAMistakeInTheContent) {
  Author("Wave: !Clip { tracks: { Flag.rotation: { 0: 0, 1: 9 } } }");
  EXPECT_THROW(BuildStep("DelayedAnimation", "animationClip: Wave"), ContentError);
}

TEST_F(AnimationSteps, ASequenceOfClipsMovesOnWithEachEndOrInterrupt) {
  BuildStep("DelayedAnimationSequential", "sequentialAnimationClips: [Slide, ~, Hop], animationClip: Hop");
  for (const float end : {50, 30, 50}) {
    Perform("Step");
    Interrupt("Step", true);
    Interrupt("Step", true);
    EXPECT_EQ(X(), end);
  }
  Perform("Step");
  Advance(2.1);
  Perform("Step");
  Advance(1.1);
  EXPECT_EQ(X(), 50);
  EXPECT_EQ(finished, 5);
}

TEST_F(AnimationSteps, ARepeatedClipPausesAndNeverFinishesByItself) {
  BuildStep("DelayedLoopAnimation", "animationClip: Hop, delayBeforeRepeat: 1");
  Perform("Step");
  Advance(1.5);
  EXPECT_FALSE(Plays());
  Advance(1);
  EXPECT_TRUE(Plays());
  At<ClipPlayer>("Step").SetEnabled(false);
  Advance(3);
  EXPECT_EQ(finished, 0);
  Interrupt("Step", true);
  EXPECT_EQ(finished, 1);
}

TEST_F(AnimationSteps, SeveralClipsAreWaitedForTogetherAndATerminatorCutsOnlyOneThatPlays) {
  Build(R"(
Short: { components: [ClipPlayer: [Hop]] }
Long: { components: [ClipPlayer: [Slide]] }
Both: { components: [DelayedAnimations: [{ animation: Short, clip: Hop }, { animation: Long, clip: Slide }, {}]] }
Cut: { components: [DelayedAnimationTerminator: { animationComponent: Long, animationClip: Slide }] })");
  Interrupt("Cut", false);
  EXPECT_EQ(X("Long"), 0);
  Interrupt("Both", false);
  EXPECT_EQ(X("Short") + X("Long"), 80);
  Perform("Both");
  Advance(1.5);
  EXPECT_EQ(finished, 0);
  Perform("Cut");
  EXPECT_EQ(X("Long"), 30);
  Advance(0.6);
  EXPECT_EQ(finished, 2);
}

TEST_F(AnimationSteps, ASpriteSequenceIsWaitedForAtItsPlayersRateAndEndsOnItsOwnEndFrame) {
  Build(R"(
Step:
  components:
    - SpriteRenderer
    - SpriteSequence: { sequenceName: Win, frameRate: 4, endOnFirstFrame: true, sprites: [Slab_Gold, Slab_Gold] }
    - SpriteSequencePlayer: { spriteSequences: [.], frameRate: 1 }
    - DelayedSpriteSequencePlayer: { spritePlayer: ., spriteSequence: . })");
  Perform("Step");
  Advance(1.2);
  EXPECT_EQ(At<SpriteSequencePlayer>("Step").CurrentFrame(), 1);
  EXPECT_EQ(finished, 0);
  Advance(1);
  EXPECT_EQ(At<SpriteSequencePlayer>("Step").CurrentFrame(), 0);
  EXPECT_EQ(finished, 1);
}

TEST_F(AnimationSteps, ATrackerWaitsForTheLongestOfWhatStarted) {
  Build("Short: { components: [ClipPlayer: [Hop]] }\nLong: { components: [ClipPlayer: [Slide]] }");
  PlayableTracker playing;
  EXPECT_FALSE(playing.Play({&At<ClipPlayer>("Short"), "Slide"}));
  playing.Play({&At<ClipPlayer>("Short"), "Hop"});
  playing.Play({&At<ClipPlayer>("Long"), "Slide"});
  const RoutineHandle waiting = At<ClipPlayer>("Long").Run(playing.UntilAllHaveEnded());
  Advance(1.5);
  EXPECT_NEAR(playing.TimeLeft(), 0.5, 0.05);
  EXPECT_TRUE(waiting.IsRunning());
  playing.JumpToEnd();
  EXPECT_EQ(X("Long"), 30);
  Advance(0.6);
  EXPECT_FALSE(waiting.IsRunning());
}

TEST_F(AnimationSteps, SwitchesAreSetByASkippedChainTooUnlessToldOtherwise) {
  Build(R"(
Lamp: { components: [BoxCollider] }
Sign: {}
Door: {}
If: { template: Condition }
Chain:
  components:
    - DelayController:
        - DelayedObjectSetActive: { targetObjects: [Lamp], enableObject: true, enableConditionComponent: If }
        - DelayedObjectSetActive: { doNotUse: Sign, executeInInterrupt: false }
        - DelayedEnableCollider: [Lamp]
        - DelayedObjectToggleWithInterrupt: [Door])");
  Interrupt("Chain", false);
  EXPECT_FALSE(At("Lamp").IsActive());
  EXPECT_FALSE(At<Collider>("Lamp").IsEnabled());
  EXPECT_TRUE(At("Sign").IsActive());

  Condition("If").Set(true);
  Perform("Chain");
  EXPECT_TRUE(At("Lamp").IsActive());
  EXPECT_FALSE(At("Sign").IsActive() || At("Door").IsActive());
  EXPECT_EQ(finished, 0);
  Interrupt("Chain", true);
  EXPECT_TRUE(At("Door").IsActive());
}

TEST_F(AnimationSteps, AllWhoWaitForAStateAreToldAtItsFirstEntry) {
  Author(R"(
Door: !StateMachine
  states:
    Shut: Hop
    Open: { clip: Slide, behaviours: [StateEnterEventBehaviour] })");
  Build("Step: { components: [Animator: { machine: Door }] }");
  auto opened = AnimatorEventController::SelectStateEvent(At("Step"), AnimatorName::Hash("Door.Open"));
  opened.PerformDelayAction(Counted());
  opened.InterruptReset(false);
  opened.PerformDelayAction(Counted());
  opened.PerformDelayAction(Counted());
  for (const char* state : {"Shut", "Open", "Shut", "Open"}) {
    At<Animator>("Step").Play(state);
    Step();
  }
  EXPECT_EQ(finished, 2);
}

}  // namespace
}  // namespace Pelzo::Games
