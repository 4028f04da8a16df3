#include "casino/lobby/carousel/StripMotion.h"

#include <gtest/gtest.h>

namespace Pelzo::Casino {
namespace {

/// A row that shows its left end at 0 and its right end at -5000.
struct Strip : testing::Test {
  Strip() { motion.SetEnds(0, -5000); }

  void Frames(int count) {
    while (count-- > 0) motion.Advance(frameLength);
  }

  /// Moves a finger from x 0 by so much in each frame, and leaves it down.
  void Pull(float perFrame, int frames) {
    if (!motion.IsDragged()) motion.BeginDrag(finger = 0, 0);
    while (frames-- > 0) {
      motion.DragTo(finger += perFrame);
      Frames(1);
    }
  }

  testing::AssertionResult RestsAt(float position) {
    Frames(3 / frameLength);
    if (!motion.IsMoving() && std::abs(motion.Position() - position) < 1) return testing::AssertionSuccess();
    return testing::AssertionFailure() << (motion.IsMoving() ? "It moves at " : "It rests at ") << motion.Position();
  }

  StripFeel feel;
  StripMotion motion{feel};
  float frameLength = 1 / 60.f;
  float finger = 0;
};

TEST_F(Strip, FollowsAFingerAndIsFlungByItsLead) {
  Pull(-30, 10);
  Pull(0, 30);
  EXPECT_NEAR(motion.Position(), -300, 0.1);
  motion.EndDrag(finger - 100);
  EXPECT_TRUE(RestsAt(-300 - 850));
}

TEST_F(Strip, ResistsOnlyWhileItIsPulledOutward) {
  Pull(1, 400);
  Pull(0, 10);
  EXPECT_NEAR(motion.Position(), 100, 2);
  Pull(-1, 60);
  EXPECT_NEAR(motion.Position(), 40, 4);
}

TEST_F(Strip, ComesToRestAtTheEndThatItWasThrownPast) {
  struct Case {
    const char* name;
    float from, pull, lastMove, end;
  };
  for (const float rate : {30, 60, 240}) {
    for (const Case& each :
         {Case{"pulled left end", 0, 40, 40, 0}, Case{"pulled right end", 5000, -40, -40, -5000},
          Case{"flung into the left end", 600, 40, 200, 0}, Case{"flung into the right end", 4400, -40, -200, -5000},
          Case{"let go while creeping back", 0, 40, -2, 0}}) {
      frameLength = 1 / rate;
      motion.JumpTo(each.from);
      Pull(each.pull, 10);
      Pull(0, 30);
      Pull(each.lastMove, 1);
      motion.EndDrag(finger);
      EXPECT_TRUE(RestsAt(each.end)) << each.name << " at " << rate;
    }
  }
}

TEST_F(Strip, ShorterThanTheViewComesToRestAtItsLeftEnd) {
  motion.SetEnds(-910, 10);
  for (const float pull : {40, -40}) {
    motion.JumpTo(0);
    Pull(pull, 10);
    motion.EndDrag(finger);
    EXPECT_TRUE(RestsAt(-910));
  }
}

TEST_F(Strip, GlidesAddUpButDoNotTakeItFromAFinger) {
  motion.GlideBy(-1000);
  Frames(5);
  motion.GlideFurther(-300);
  EXPECT_TRUE(RestsAt(-1300));

  Pull(-10, 10);
  motion.GlideBy(-1000);
  motion.Settle();
  Pull(0, 30);
  EXPECT_NEAR(motion.Position(), -1400, 0.1);
}

}  // namespace
}  // namespace Pelzo::Casino
