/*
 * Checks playback of named sprite sequences: which frame shows at a given time, when the end
 * callback comes, and how play, hold, stop and deactivation affect each other. Sprites are named
 * after their sequence and index, so Shown tells both at once, and a counter records the
 * callbacks. With a frame length of 1/60 second and a rate of 24, ten steps reach frame 4.
 */
#include "toolkit/sprites/SpriteSequencePlayer.h"

#include "runtime/drawing/SpriteRenderer.h"
#include "tests/support/Picture.h"
#include "tests/support/Stage.h"

namespace Pelzo {
namespace {

class SpriteSequences : public Stage {
 protected:
  SpriteSequences() { loop.loop = true; }

  SpriteSequence& AddSequence(const std::string& name, int frames) {
    auto& sequence = object.Add<SpriteSequence>();
    sequence.sequenceName = name;
    for (int i = 0; i < frames; ++i)
      sequence.sprites.emplace_back(PlainSprite(1, 1))->SetName(name + std::to_string(i));
    // The player finds a sequence through this list, so adding the component alone is not enough.
    player.spriteSequences.push_back(sequence);
    return sequence;
  }
  std::string Shown() const { return renderer.sprite ? renderer.sprite->Name() : ""; }

  Object& parent = Object::Create("Parent");
  Object& object = Object::Create("Symbol", &parent);
  SpriteRenderer& renderer = object.Add<SpriteRenderer>();
  SpriteSequencePlayer& player = object.Add<SpriteSequencePlayer>();
  // Sequences are built with the object and the player, so these members must come after both.
  SpriteSequence& win = AddSequence("Win", 10);
  SpriteSequence& loop = AddSequence("Loop", 4);
  int finishes = 0;
  Callback<> finished{this, [this] { ++finishes; }};
};

TEST_F(SpriteSequences, RunAtThePlayersRateAndFinishHalfAFrameEarly) {
  player.frameRate = 12;
  // A rate on the player overrides the sequence's own, which is 24 here.
  EXPECT_FLOAT_EQ(player.Duration("Win"), 10 / 12.f);
  EXPECT_FLOAT_EQ(win.Duration(), 10 / 24.f);
  for (const bool endOnFirstFrame : {false, true}) {
    win.endOnFirstFrame = endOnFirstFrame;
    ASSERT_TRUE(player.Play("Win", finished));
    EXPECT_EQ(Shown(), "Win0");
    // 13 steps at 12 frames a second are 2.6 frames, which rounds to 3. The end comes at 9.5
    // frames: 47 steps give 9.4 and still play, the 48th gives 9.6.
    Step(13);
    EXPECT_EQ(Shown(), "Win3");
    Step(34);
    EXPECT_TRUE(player.IsPlaying("Win"));
    Step();
    EXPECT_FALSE(player.IsPlaying());
    EXPECT_EQ(Shown(), endOnFirstFrame ? "Win0" : "Win9");
  }
  Advance(1);
  EXPECT_EQ(finishes, 2);
}

TEST_F(SpriteSequences, HalfwayBetweenFramesTheEvenOneShows) {
  player.frameRate = 2;
  player.Play("Win");
  // Every update adds half a frame: 0.5, 1, 1.5, 2, 2.5, 3. Halves round to the even neighbour, so
  // 0.5 gives 0 while 1.5 and 2.5 both give 2.
  for (const auto* expected : {"Win0", "Win1", "Win2", "Win2", "Win2", "Win3"}) {
    App().RunFrame(0.25);
    EXPECT_EQ(Shown(), expected);
  }
}

TEST_F(SpriteSequences, TheSameOneIsRefusedAndAnotherTakesOverWithoutTheCallback) {
  player.Play("Win", finished);
  Step(10);
  EXPECT_FALSE(player.Play("Win", finished));
  EXPECT_FALSE(player.Play("win"));
  EXPECT_EQ(Shown(), "Win4");
  EXPECT_TRUE(player.Play("Loop", finished));
  // 33 frames into a loop of four is frame 1. The replaced sequence never calls back.
  Advance(33 / 24.0);
  EXPECT_EQ(Shown(), "Loop1");
  EXPECT_EQ(finishes, 0);
  // Stopping jumps to the last frame and calls the callback it is given.
  player.Stop(finished);
  EXPECT_EQ(Shown(), "Loop3");
  EXPECT_EQ(finishes, 1);
}

TEST_F(SpriteSequences, TheCallbackMayPlayTheCurrentOneAgain) {
  player.SetCurrentSequence(&win);
  // The finished run must no longer count as playing when its callback comes, or the replay would
  // be refused. Two runs of 10/24 second fit into the one second below.
  player.Play({this, [this] { player.Play(finished); }});
  Advance(1);
  EXPECT_EQ(finishes, 1);
}

TEST_F(SpriteSequences, FramesThatDoNotExistAreRefused) {
  AddSequence("Empty", 0).loop = true;
  // No sequence is current yet, so there is nothing to hold.
  EXPECT_FALSE(player.HoldFrame(0));
  const std::pair<const char*, int> cases[] = {{"Win", -1}, {"Win", 10}, {"Loop", -1}, {"Empty", 0}, {"None", 0}};
  for (const auto& [name, frame] : cases) EXPECT_FALSE(player.JumpToFrame(name, frame)) << name << frame;
  EXPECT_EQ(Shown(), "");
}

TEST_F(SpriteSequences, HoldingAFrameStopsOnlyItsOwnSequence) {
  player.Play("Loop");
  EXPECT_TRUE(player.HoldFrame("Win", 5));
  EXPECT_EQ(Shown(), "Win5");
  // Holding a frame of Win did not stop Loop, which overwrites the picture on its next update.
  Step();
  EXPECT_EQ(Shown(), "Loop0");
  // Too high an index wraps in a looping sequence: 6 in four frames is 2. Negative ones are
  // refused even there.
  EXPECT_TRUE(player.HoldFrame(6));
  Advance(1);
  EXPECT_EQ(Shown(), "Loop2");
}

TEST_F(SpriteSequences, APlaybackCutOffByDeactivationDoesNotBlockTheNext) {
  player.resetSequenceWhenDisabled = true;
  player.Play("Win", finished);
  Step(10);
  object.SetActive(false);
  EXPECT_EQ(Shown(), "Win0");
  // Had the cut-off run still counted as playing, the same name would be refused here.
  EXPECT_TRUE(player.Play("Win", finished));
  Advance(1);
  EXPECT_EQ(finishes, 1);
}

TEST_F(SpriteSequences, ADeferredPlayKeepsItsCallbackAndComesOnce) {
  player.playWhenEnabled = true;
  parent.SetActive(false);
  EXPECT_FALSE(player.Play("Win", finished));
  // Both requests wait for the same activation and must result in one callback. In the second
  // round playWhenEnabled starts the sequence again, this time without it.
  player.PlayNowOrNextEnable("Win", finished);
  for (int round = 0; round < 2; ++round) {
    parent.SetActive(true);
    EXPECT_TRUE(player.IsPlaying("Win"));
    Advance(1);
    EXPECT_EQ(finishes, 1);
    parent.SetActive(false);
  }
}

TEST_F(SpriteSequences, APlayFromAParentsEnableStepOutlivesThePlayersOwn) {
  // The parent's event comes before the player's own enabling, which must not reset the playback
  // just started.
  parent.Add<Component>().BeforeEnableEvent += {this, [this] { player.Play("Win", finished); }};
  parent.SetActive(false);
  parent.SetActive(true);
  Advance(1);
  EXPECT_EQ(finishes, 1);
}

}  // namespace
}  // namespace Pelzo
