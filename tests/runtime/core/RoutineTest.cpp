/*
 * Tests in which frame each kind of wait ends, and what ends a routine early. The runner's
 * routines note the frame number whenever they get past a wait, and each test compares those notes
 * with the frames it expects. Routines are started through Run, which ties them to a component,
 * and a handle or slot shows or replaces what is running. Background loads and tweens are tested
 * in the same way, as they too move on frame by frame. Sixty frames make a second here.
 */
#include "runtime/core/BackgroundLoads.h"
#include "runtime/core/Tween.h"
#include "tests/support/Stage.h"

namespace Pelzo {
namespace {

using Frames = std::vector<std::uint64_t>;

// Awaited through a shared pointer. The routine goes on once IsDone says true.
struct Load {
  bool IsDone() const { return done; }
  bool done = false;
};

/// Its routines note the frames in which they get past a wait.
struct Runner : Component {
  void Note() { frames.push_back(Time().Frame()); }

  template <class Awaited>
  Routine Await(Awaited awaited) {
    co_await awaited;
    Note();
  }
  // Each level notes its frame after the inner one has ended, so a depth of 2 leaves three notes.
  Routine Nest(int depth) {
    if (depth > 0) {
      co_await Nest(depth - 1);
    } else {
      co_await Seconds(0.5);
    }
    Note();
  }
  Routine StopAndFollow(std::shared_ptr<int> local) {
    co_await NextFrame();
    // This stops the running routine as well, yet its code goes on to the next wait. The successor
    // must be started after this call, or it would be stopped too.
    StopRoutines();
    Run(Await(NextFrame()));
    *local = 1;
    co_await NextFrame();
    *local = 2;
  }
  // Notes once after the deed and twice after the nested wait. A routine ended by its deed must
  // therefore leave exactly one note.
  Routine Do(Callback<> deed) {
    co_await NextFrame();
    deed();
    Note();
    co_await Await(NextFrame());
    Note();
  }
  Routine EndOfTwoFrames() {
    co_await Await(EndOfFrame());
    co_await EndOfFrame();
    Note();
    co_await EndOfFrame();
    Note();
  }
  Routine Fail() {
    co_await NextFrame();
    throw std::runtime_error("The routine failed.");
  }

  Frames frames;
};

class Routines : public Stage {
 protected:
  Runner& runner = Spawn<Runner>();
};

TEST_F(Routines, EachWaitEndsInItsFrame) {
  // Sorted by frame, so that the notes come in the same order as the table. AsSoonAs looks at its
  // condition at once and can end in frame 0, while Until looks from the next frame on. 0.1
  // seconds are 6 frames.
  const std::pair<Wait, std::uint64_t> cases[] = {{AsSoonAs([] { return true; }), 0},
                                                  {NextFrame(), 1},
                                                  {Seconds(0), 1},
                                                  {Until([] { return true; }), 1},
                                                  {EndOfFrame(), 1},
                                                  {AsSoonAs([] { return Time().Frame() >= 5; }), 5},
                                                  {Seconds(0.1f), 6},
                                                  {Until([] { return Time().Frame() >= 9; }), 9},
                                                  {RealSeconds(1), 60}};
  Frames expected;
  for (const auto& [wait, frame] : cases) {
    runner.Run(runner.Await(wait));
    expected.push_back(frame);
  }
  Advance(2);
  EXPECT_EQ(runner.frames, expected);
}

TEST_F(Routines, OnlyEndOfFrameEndsInTheFrameItBeganIn) {
  App().PhaseEvent(Phase::Input) += [&] {
    if (Time().Frame() > 1) return;
    runner.Run(runner.Await(Seconds(0)));
    runner.Run(runner.EndOfTwoFrames());
  };
  Step(5);
  // The nested wait ends in frame 1, where it began. Each further EndOfFrame begins at the end of
  // a frame and so takes a whole one, giving 2 and 3. The other 2 is the wait of zero seconds.
  EXPECT_EQ(runner.frames, (Frames{1, 2, 2, 3}));
}

TEST_F(Routines, AStoppedClockHoldsScaledWaitsOnly) {
  Time().SetScale(0);
  runner.Run(runner.Await(Seconds(0.5)));
  runner.Run(runner.Await(RealSeconds(1)));
  Advance(2);
  EXPECT_EQ(runner.frames, (Frames{60}));
}

TEST_F(Routines, NestingCostsNoFrames) {
  runner.Run(runner.Nest(2));
  Advance(1);
  // Half a second is 30 frames, and all three levels go on in that same frame.
  EXPECT_EQ(runner.frames, (Frames{30, 30, 30}));
}

TEST_F(Routines, OneThatStopsItselfRunsToItsNextWaitAndItsSuccessorLives) {
  const auto local = std::make_shared<int>(0);
  const auto handle = runner.Run(runner.StopAndFollow(local));
  runner.Run(runner.Await(Seconds(1)));
  Advance(2);
  EXPECT_EQ(*local, 1);
  // The routine's own share of the pointer is gone, so its local state was freed and not merely
  // left waiting.
  EXPECT_EQ(local.use_count(), 1);
  EXPECT_FALSE(handle.IsRunning());
  // The successor began in frame 1 and ended in frame 2. There is no 60, because the one second
  // wait was stopped too.
  EXPECT_EQ(runner.frames, (Frames{2}));
}

TEST_F(Routines, OneThatEndsItselfInAnyOtherWayAlsoRunsToItsNextWait) {
  RoutineHandle slot;
  const std::function<void(Runner&)> ways[] = {
      [&](Runner&) { slot.Stop(); },
      [&](Runner& own) { own.Run(slot, runner.Await(Seconds(60))); },
      [](Runner& own) { own.Owner().SetActive(false), own.Owner().SetActive(true); },
      [](Runner& own) { own.Owner().Destroy(); },
  };
  for (const auto& way : ways) {
    auto& own = Spawn<Runner>();
    // The routine is a member of runner but is run by own. Its notes land in runner, which
    // outlives even the way that destroys own.
    own.Run(slot, runner.Do([&] { way(own); }));
    Step(4);
    // Four steps after the start, the frame less 3 is the one in which the deed was done. A second
    // note would mean that the routine got past its next wait.
    EXPECT_EQ(std::exchange(runner.frames, {}), Frames{Time().Frame() - 3}) << "Way " << &way - ways;
  }
}

TEST_F(Routines, OneThatIsAMemberOfAnotherThingEndsWithThatThing) {
  auto& helper = Spawn<Runner>();
  const auto handle = runner.Run(helper.Await(Seconds(1)));
  helper.Owner().Destroy();
  Step(2);
  // Must hold before time goes on, since a routine still running would write its note into the
  // destroyed helper.
  ASSERT_FALSE(handle.IsRunning());
  Advance(1);
}

TEST_F(Routines, DeactivationEndsThemButDisablingDoesNot) {
  const auto handle = runner.Run(runner.Await(Seconds(1)));
  runner.SetEnabled(false);
  EXPECT_TRUE(handle.IsRunning());
  runner.Owner().SetActive(false);
  EXPECT_FALSE(handle.IsRunning());
  // An inactive object starts no routine, and the handle it returns is false. Activating the
  // object later does not bring the routine back.
  EXPECT_FALSE(runner.Run(runner.Await(NextFrame())));
  runner.Owner().SetActive(true);
  Advance(2);
  EXPECT_EQ(runner.frames, Frames{});
}

TEST_F(Routines, AFailureEndsOnlyItsOwnRoutine) {
  runner.Run(runner.Fail());
  runner.Run(runner.Await(Until([]() -> bool { throw std::runtime_error("The condition failed."); })));
  runner.Run(runner.Await(NextFrame()));
  Step(3);
  EXPECT_EQ(errors.size(), 2u);
  EXPECT_TRUE(TookError("failed."));
  EXPECT_EQ(runner.frames, (Frames{1}));
}

TEST_F(Routines, ABackgroundLoadEndsInTheNextFrameUnlessItIsHeld) {
  const auto load = std::make_shared<Load>();
  BackgroundLoads::Instance().SetHeld(true);
  BackgroundLoads::Instance().Begin([load] { load->done = true; });
  runner.Run(runner.Await(load));
  Step(3);
  BackgroundLoads::Instance().SetHeld(false);
  Step(3);
  // Held through frames 1 to 3, the load is done in frame 4, and the routine waiting for it goes
  // on in that same frame.
  EXPECT_EQ(runner.frames, (Frames{4}));
}

TEST_F(Routines, ABackgroundLoadNeverEndsInTheFrameItBeganIn) {
  App().PhaseEvent(Phase::Input) += [&] {
    if (Time().Frame() == 1) BackgroundLoads::Instance().Begin({&runner, &Runner::Note});
  };
  BackgroundLoads::Instance();
  Step(3);
  EXPECT_EQ(runner.frames, (Frames{2}));
}

TEST_F(Routines, BackgroundLoadsBeyondAFramesBudgetWaitTheirTurn) {
  BackgroundLoads& loads = BackgroundLoads::Instance();
  std::string ended;
  for (const char name : {'a', 'b', 'c'}) loads.Begin([&ended, name] { ended += name; });
  // With an empty budget one load still ends in each frame, so the queue moves on. The old budget
  // then lets both others end in a single step.
  const auto endless = std::exchange(loads.budget, {});
  Step();
  EXPECT_EQ(ended, "a");
  loads.budget = endless;
  Step();
  EXPECT_EQ(ended, "abc");
}

TEST_F(Routines, ATweenEndsOnOneAndStopsItsPredecessor) {
  RoutineHandle slot;
  std::vector<float> seen;
  const auto note = [&](float fraction) { seen.push_back(fraction); };
  runner.Run(slot, Tween(1, note));
  runner.Run(slot, Tween(0, note));
  runner.Run(slot, Tween(2 * FrameLength, note));
  Step(5);
  // A tween reports its start at once, which gives the first 0. The one of no length reports just
  // 1, and the last takes two frames: 0, 0.5, 1. The replaced first tween adds nothing more.
  EXPECT_THAT(seen, testing::Pointwise(testing::FloatEq(), {0.f, 1.f, 0.f, 0.5f, 1.f}));
}

}  // namespace
}  // namespace Pelzo
