/*
 * Plays clips on a placed object in simulated frames and checks what they leave on its Puppet, its
 * transform and their ClipStates. The fixture builds a fresh Reel for each test; a test then
 * starts or poses a clip, moves time on, and reads the values and the string of event calls. The
 * expected numbers rest on 60 frames a second, so at speed 1 Rise gains one level a frame.
 */
#include "runtime/animation/ClipPlayer.h"

#include "tests/runtime/animation/Puppet.h"
#include "tests/runtime/core/Probe.h"

namespace Pelzo {
namespace {

class ClipPlayers : public Stage {
 protected:
  ClipPlayer& MakePlayer() {
    Author(R"(
Extra: !Clip { tracks: { level: 42 } }
Reel:
  components:
    - Puppet
    - ClipPlayer:
        clips:
          Rise: { tracks: { level: { 0: 0, 1: 60 } }, events: { 0: Begin, 0.5: Middle, end: Finish } }
          Fall: { tracks: { level: { 0: 100, 0.5: 70 } } }
          Spin: { wrap: Loop, tracks: { position.y: { 0: 0, 0.1: 10 } }, events: { end: Finish } }
)");
    return Place<ClipPlayer>("Reel");
  }

  Trace trace;
  // Members are set up in the order of their declaration, so the player must stand before the
  // puppet and the states that are found through it.
  ClipPlayer& player = MakePlayer();
  Puppet& puppet = *player.Owner().Find<Puppet>();
  ClipState& rise = *player.Find("Rise");
  ClipState& spin = *player.Find("Spin");
};

TEST_F(ClipPlayers, AClipEndsOnTimeRewindsAndLeavesItsPose) {
  EXPECT_FALSE(player.Play("Unknown"));
  ASSERT_TRUE(player.Play("Rise"));
  Step(30);
  EXPECT_EQ(puppet.TakeCalls(), "Begin Middle ");
  // Playing a clip that already plays succeeds without a restart: 30 + 29 frames reach level 59,
  // where a restart would give 29.
  EXPECT_TRUE(player.Play("Rise"));
  Step(29);
  EXPECT_NEAR(puppet.level, 59, 0.01);
  Step();
  EXPECT_FALSE(player.IsPlaying());
  EXPECT_EQ(rise.Time(), 0);
  Step(5);
  EXPECT_EQ(puppet.level, 60);
  EXPECT_EQ(puppet.calls, "Finish ");
}

TEST_F(ClipPlayers, AClipGoesOnWithoutAComponentThatWasRemoved) {
  player.Play("Rise");
  Step(3);
  player.Owner().Remove(puppet);
  Step(30);
  EXPECT_TRUE(player.IsPlaying("Rise"));
}

TEST_F(ClipPlayers, PlayStartsFromTheSettingsAlsoBackwards) {
  rise.speed = -2;
  rise.SetNormalizedTime(1);
  player.Play("Rise");
  // 15 frames at speed -2 go back 0.5 s, from level 60 to 30. The events are passed in reverse
  // too.
  Step(15);
  EXPECT_NEAR(puppet.level, 30, 0.01);
  Step(15);
  EXPECT_EQ(puppet.level, 0);
  EXPECT_FALSE(player.IsPlaying("Rise"));
  EXPECT_EQ(puppet.calls, "Finish Middle Begin ");
}

TEST_F(ClipPlayers, ALoopCountsItsLapsBothWaysAndMissesNoneInALongFrame) {
  player.Play("Spin");
  // 0.325 s in one frame is 3.25 laps of 0.1 s, so the end is passed three times.
  App().RunFrame(0.325);
  EXPECT_EQ(puppet.TakeCalls(), "Finish Finish Finish ");
  EXPECT_NEAR(spin.NormalizedTime(), 3.25, 1e-4);

  spin.speed = 0;
  spin.SetNormalizedTime(7.5);
  EXPECT_DOUBLE_EQ(spin.NormalizedTime(), 7.5);
  player.Sample();
  EXPECT_FLOAT_EQ(player.GetTransform().position.y, 5);
  Advance(1);
  EXPECT_TRUE(player.IsPlaying("Spin"));

  spin.speed = -1;
  // 7.5 laps are 0.75 s. Going back 0.77 s gives -0.02 s, or -0.2 laps, which wraps to 0.8 of a
  // lap and a height of 8.
  player.Advance(0.77f);
  EXPECT_NEAR(spin.NormalizedTime(), -0.2, 1e-4);
  EXPECT_NEAR(player.GetTransform().position.y, 8, 0.01);
}

TEST_F(ClipPlayers, PlayingOrPosingEndsOnlyTheClipOnTheSameLayer) {
  spin.layer = 1;
  player.Play("Spin");
  player.Play("Rise");
  Step(10);
  player.Play("Fall");
  EXPECT_FALSE(rise.IsPlaying());
  EXPECT_EQ(rise.Time(), 0);

  player.Pose("Rise", ClipPlayer::End);
  Step();
  EXPECT_EQ(puppet.level, 60);
  EXPECT_FALSE(player.IsPlaying("Fall"));
  EXPECT_TRUE(spin.IsPlaying());

  // The end of a looping clip is posed as its last key, 10, and does not wrap round to 0.
  player.Pose("Spin", ClipPlayer::End);
  EXPECT_EQ(player.GetTransform().position.y, 10);
  EXPECT_EQ(spin.wrap, WrapMode::Loop);
  EXPECT_FALSE(player.IsPlaying());
}

TEST_F(ClipPlayers, SwitchingOffStopsAndRefusesButStillPoses) {
  player.Play("Rise");
  Step(10);
  player.Owner().SetActive(false);
  EXPECT_FALSE(player.IsPlaying());
  EXPECT_FALSE(player.Play("Rise"));
  player.Pose("Fall", 0);
  EXPECT_EQ(puppet.level, 100);

  player.autoPlay = true;
  player.Owner().SetActive(true);
  Step();
  EXPECT_NEAR(puppet.level, 1, 0.01);
}

TEST_F(ClipPlayers, ACopyKeepsClipsAndSettingsAndAnimatesItself) {
  player.AddClip(LoadAsset<Clip>("Extra"), "Added").layer = 2;
  rise.speed = 3;
  player.Play("Rise");
  Step();
  ClipPlayer& copy = Instantiate(player, nullptr);
  EXPECT_FALSE(copy.IsPlaying());
  EXPECT_EQ(copy.Find("Rise")->speed, 3);

  // The higher layer wins, though it started first.
  copy.Play("Added");
  copy.Play("Rise");
  Step();
  EXPECT_EQ(copy.Owner().Find<Puppet>()->level, 42);
  EXPECT_NEAR(puppet.level, 6, 0.01);
}

TEST_F(ClipPlayers, AnEndEventMayReplayItsClipWhichShowsInTheSameFrame) {
  puppet.FinishEvent += {this, [this] { player.Play("Rise"); }};
  player.Play("Rise");
  // Frame 60 ends the clip and replays it, so level 0 and the second Begin already show.
  Step(60);
  EXPECT_TRUE(rise.IsPlaying());
  EXPECT_EQ(puppet.level, 0);
  EXPECT_EQ(puppet.calls, "Begin Middle Finish Begin ");
}

TEST_F(ClipPlayers, AClipStartedInALateStepShowsInTheSameFrame) {
  Object::Create("Starter").Add<Probe>(trace).on["late"] = [this] { player.Play("Fall"); };
  Step();
  EXPECT_EQ(puppet.level, 100);
}

TEST_F(ClipPlayers, AnEventThatDestroysTheObjectEndsTheLapsOfThatFrame) {
  int laps = 0;
  // The 0.3 s frame has room for three laps, but the first end destroys the object. The count
  // lives in the test, so it can still be read.
  puppet.FinishEvent += {this, [&] { ++laps, player.Owner().Destroy(); }};
  player.Play("Spin");
  App().RunFrame(0.3);
  Step();
  EXPECT_EQ(laps, 1);
}

TEST_F(ClipPlayers, ATrackThatLeadsNowhereInAnAddedClipIsAnErrorAndTheOthersPlay) {
  // Parentheses mark a track whose target may be missing, so (Spare.scale) makes no error.
  // Gone.scale makes one in three frames, not one a frame.
  Author("Stray: !Clip { length: 1, tracks: { Gone.scale: 2, (Spare.scale): 2, level: 9 } }");
  player.AddClip(LoadAsset<Clip>("Stray"));
  player.Play("Stray");
  Step(3);
  EXPECT_EQ(errors.size(), 1u);
  EXPECT_TRUE(TookError("\"Gone.scale\" of the clip \"Stray\""));
  EXPECT_EQ(puppet.level, 9);
}

}  // namespace
}  // namespace Pelzo
