#include "runtime/animation/ClipPlayer.h"
#include "tests/support/Stage.h"
#include "toolkit/animation/AnimationClipResetter.h"
#include "toolkit/animation/AnimatorStateHandler.h"

namespace Pelzo {
namespace {

using AnimationHelpers = Stage;

struct Listener : Component, IAnimatorStateHandler {
  void OnStateEnter(Animator&, const StateInfo& state) override { heard += fmt::format("+{} ", state.name); }
  void OnStateExit(Animator&, const StateInfo& state) override { heard += fmt::format("-{} ", state.name); }

  std::string heard;
};

constexpr auto Badge = R"(
Badge:
  scale: 3
  rotation: 20
  children: { Glow: ~ }
  components:
    - Animator:
        machine:
          parameters: { Pace: float 2, Winning: bool true, Kept: int }
          states:
            Intro: { clip: { length: 0.1 }, next: Loop, behaviours: [AnimatorStateHandler] }
            Loop:
              behaviours:
                - ResetAnimatorBehaviour: { parametersToReset: [Pace, Unknown, Winning], resetScaleAndRotation: true }
            Outro: { clip: { length: 0.1 }, next: Loop, behaviours: [ResetAnimatorBehaviour: { disableObjects: true }] }
)";

TEST_F(AnimationHelpers, StatesAreToldToAHandlerAndTheIntroPlaysAtEachActivation) {
  Author(Badge);
  Object& badge = Place("Badge");
  const auto& listener = badge.Add<Listener>();
  Advance(0.2);
  badge.SetActive(false);
  badge.SetActive(true);
  Step();
  EXPECT_EQ(listener.heard, "+Intro -Intro +Intro ");
}

TEST_F(AnimationHelpers, LeavingAStateResetsWhatItsBehaviourNames) {
  Author(Badge);
  Object& tilted = Object::Create("Tilted");
  tilted.GetTransform().rotation.z = 30;
  auto& animator = Place<Animator>("Badge", &tilted);
  Advance(0.2);
  animator.SetFloat("Pace", 9);
  animator.SetBool("Winning", false);
  animator.SetInteger("Kept", 4);
  animator.Play("Outro");
  Step();
  EXPECT_EQ(animator.GetFloat("Pace"), 2);
  EXPECT_TRUE(animator.GetBool("Winning"));
  EXPECT_EQ(animator.GetInteger("Kept"), 4);
  EXPECT_EQ(animator.GetTransform().scale, Vec3(1));
  EXPECT_NEAR(animator.GetTransform().rotation.z, -30, 0.001);

  Advance(0.2);
  EXPECT_FALSE(animator.Owner().IsActive());
  EXPECT_FALSE(animator.Owner().Child(0).IsActive());
}

TEST_F(AnimationHelpers, AResetterBringsBackTheFirstPoseAtEachEnable) {
  Author(R"(
Grow: !Clip { tracks: { scale: { 0: 0.5, 0.1: 2 } } }
Box: { components: [AnimationClipResetter: { defaultClip: Grow }, ClipPlayer] }
)");
  auto& player = Place<ClipPlayer>("Box");
  EXPECT_TRUE(player.Play());
  Advance(0.2);
  EXPECT_EQ(player.GetTransform().scale.x, 2);
  player.Owner().SetActive(false);
  player.Owner().SetActive(true);
  EXPECT_EQ(player.GetTransform().scale.x, 0.5f);
  EXPECT_FALSE(player.IsPlaying());

  player.Play();
  auto& resetter = *player.Owner().Find<AnimationClipResetter>();
  resetter.SetEnabled(false);
  resetter.SetEnabled(true);
  EXPECT_TRUE(player.IsPlaying());
}

}  // namespace
}  // namespace Pelzo
