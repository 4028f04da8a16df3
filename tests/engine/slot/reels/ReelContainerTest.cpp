#include "tests/engine/slot/reels/ReelStage.h"
#include "tests/support/Gestures.h"

namespace Pelzo::Games {

/// Leaves the middle of three reels out of every spin, as a respin does.
class ReelsWithALock : public ReelContainer {
  bool CheckForIndividualReelNotStarted(int reelIndex) const override {
    return reelIndex != 1 && ReelContainer::CheckForIndividualReelNotStarted(reelIndex);
  }
  Routine DelaySpinStarts() override {
    for (const int reelIndex : {0, 2}) reels[reelIndex]->Spin(spinSpeed);
    co_return;
  }
};
PELZO_REGISTER(ReelsWithALock);

namespace {

using testing::EndsWith;
using testing::HasSubstr;
using testing::Not;

class ReelSet : public ReelStage {
 protected:
  void OpenThree(const std::string& set = "") { Open({.window = "ReelWindow3x3", .set = set}); }
  double SecondsUntil(const std::string& entry) {
    const double before = Time().Scaled();
    Await(entry);
    return Time().Scaled() - before;
  }
  /// The reels have told of just one spin, whose end came last.
  void ExpectOneSpin() {
    const std::string told = Told();
    for (const std::string once : {"first", "start0", "start2", "all", "stop0", "stop1", "stop2", "end"}) {
      ASSERT_TRUE(told.find(once) != std::string::npos && told.find(once) == told.rfind(once)) << told;
    }
    ASSERT_LT(told.rfind("stop"), told.find("end")) << told;
  }

  static constexpr auto NoClips = "Reel*.windAnimation: ~, Reel*.bounceAnimation: ~";
};

TEST_F(ReelSet, ReelsStartAndLandInTurnAndTheFirstLandsAfterTheSpinTime) {
  OpenThree("spinTime: 1, Reel1.stopDelay: 0.5, Reel2.stopDelay: 0.8");
  SpinTo({1, 5, 11});
  Await("all");
  EXPECT_NEAR(SecondsUntil("bounce0"), 1, 0.06);
  EXPECT_NEAR(SecondsUntil("bounce1"), 0.5, 0.06);
  EXPECT_NEAR(SecondsUntil("bounce2"), 0.8, 0.06);
  Settle();
  EXPECT_EQ(Told(), "first start0 start1 start2 all bounce0 stop0 bounce1 stop1 bounce2 stop2 end");
  EXPECT_EQ(Seen(), "BCD SAE AAB");
  EXPECT_EQ(reels->State(), ReelState::Stopped);
}

TEST_F(ReelSet, ItSpinsUntilItHasOneStopForEachReelOfThisVerySpin) {
  OpenThree();
  reels->SetReelStops({4, 4, 4});
  EXPECT_EQ(reels->SymbolAt({0, 0})->SymbolName(), "A");
  reels->PrepareSpin();
  reels->Spin();
  EXPECT_FALSE(reels->SetReelStops({1, 2}));
  EXPECT_TRUE(TookError("Invalid number of reel stops: 2"));
  Advance(5);
  Tap(*reels->Item(0));
  EXPECT_THAT(Told(), Not(HasSubstr("bounce")));

  reels->SetReelStops({-1, 25, std::numeric_limits<int>::min()});
  Settle();
  EXPECT_EQ(Seen(), "AAB BCD ESA");
}

TEST_F(ReelSet, DataThatDoesNotFitIsRefusedAndLeavesTheReelsAsTheyWere) {
  OpenThree();
  const std::vector<std::string> strip{"S"};
  const std::tuple<int, ReelStrips, std::vector<int>> cases[] = {
      {3, {strip, strip}, {0, 0, 0}},        {3, {strip, strip, strip}, {0}},        {3, {strip, strip, {}}, {0, 0, 0}},
      {4, {strip, strip, strip}, {0, 0, 0}}, {-1, {strip, strip, strip}, {0, 0, 0}},
  };
  for (const auto& [rows, strips, stops] : cases) {
    EXPECT_FALSE(reels->Initialize(rows, strips, {}, stops));
    EXPECT_TRUE(TookError("Invalid initialization data."));
    EXPECT_EQ(Seen(), "ABC ABC ABC");
  }
}

TEST_F(ReelSet, ASlamLandsAllAtOnceOrAsSoonAsTheStopsCome) {
  OpenThree();
  reels->Slam();
  reels->Spin();
  Await("all");
  reels->PreventSlam = true;
  reels->Slam();
  EXPECT_EQ(Told(), "first start0 start1 start2 all");

  reels->PreventSlam = false;
  reels->Slam();
  reels->Slam();
  Advance(2);
  EXPECT_EQ(Told(), "slam0 slam1 slam2 slam-1");
  Reply({1, 2, 3});
  Step();
  reels->Slam();
  EXPECT_EQ(Told(), "bounce0 bounce1 bounce2");
  Settle();

  SpinTo({3, 2, 1});
  Await("bounce0");
  reels->Slam();
  EXPECT_THAT(Told(), EndsWith("bounce0 slam1 bounce1 slam2 bounce2 slam-1"));
}

TEST_F(ReelSet, ASlamThatComesInTheWindUpIsNotLost) {
  OpenThree("spinTime: 3, Reel2.startDelay: 0.1");
  for (const bool replyFirst : {true, false}) {
    reels->Spin();
    if (replyFirst) Reply({1, 2, 3});
    Step(2);
    reels->Slam();
    Advance(0.3);
    if (!replyFirst) Reply({1, 2, 3});
    Advance(0.4);
    EXPECT_THAT(Told(), testing::AllOf(testing::StartsWith("first start0 slam0"), EndsWith("end")));
    EXPECT_EQ(Seen(), "BCD CDE DES");
  }
}

TEST_F(ReelSet, ASlamBeforeTheSpinLandsItOnceAsSoonAsItHasStarted) {
  for (const std::string& clips : {std::string("spinTime: 3"), std::string("Reel*.bounceAnimation: ~"),
                                   std::string(NoClips), NoClips + std::string(", Reel*.startDelay: 0")}) {
    for (const bool replyFirst : {true, false}) {
      for (const bool pressed : {true, false}) {
        SCOPED_TRACE(fmt::format("{}; reply first {}, pressed {}", clips, replyFirst, pressed));
        OpenThree(clips);
        reels->PrepareSpin();
        reels->Slam();
        if (replyFirst) Reply({1, 2, 3});
        reels->Spin();
        Step(6);
        if (pressed) Tap(*reels->Item(1));
        Advance(0.2);
        if (!replyFirst) Reply({1, 2, 3});
        Advance(0.4);
        ExpectOneSpin();
        EXPECT_EQ(Seen(), "BCD CDE DES");
        Advance(5);
        EXPECT_EQ(Told(), "");
      }
    }
  }
}

TEST_F(ReelSet, WheneverASlamOrAPressComesTheSpinEndsOnceOnItsStopsAndTheNextIsWhole) {
  for (const std::string& clips : {std::string("spinTime: 0.4"), std::string(NoClips)}) {
    OpenThree(clips + ", Reel1.startDelay: 0.15, Reel2.startDelay: 0.15, Reel*.stopDelay: 0.1");
    for (const int pressed : {IReelContainer::WholeSet, 0, 2}) {
      for (const bool replyFirst : {true, false}) {
        for (int frames = 0; frames < 100; frames += 6) {
          SCOPED_TRACE(fmt::format("{}; reel {}, after {} frames, reply first {}", clips, pressed, frames, replyFirst));
          const int stop = 1 + frames / 6 % 2;
          reels->Spin();
          if (replyFirst) Reply({stop, stop, stop});
          Step(frames);
          if (pressed < 0) reels->Slam();
          if (pressed >= 0) Tap(*reels->Item(pressed));
          Step(3);
          if (!replyFirst) Reply({stop, stop, stop});
          Settle();
          Step();
          ASSERT_EQ(Seen(), stop == 1 ? "BCD BCD BCD" : "CDE CDE CDE");
          ASSERT_NO_FATAL_FAILURE(ExpectOneSpin());
        }
      }
    }
  }
}

TEST_F(ReelSet, APressAndThenASlamInTheWindUpEndTheSpinOnce) {
  OpenThree("Reel*.bounceAnimation: ~");
  for (int frames = 0; frames < 8; ++frames) {
    reels->Spin();
    Tap(*reels->Item(0));
    Reply({1, 2, 3});
    Step(frames);
    reels->Slam();
    Settle();
    ASSERT_NO_FATAL_FAILURE(ExpectOneSpin()) << frames;
  }
}

TEST_F(ReelSet, ASpinThatBeginsInsideTheSlamOfTheLastRunsItsFullTime) {
  OpenThree(NoClips);
  SpinTo({1, 1, 1});
  Await("all");
  Subscriptions once;
  once.Add(reels->AllReelsStopped, {this, [&] {
                                      once.Clear();
                                      SpinTo({2, 2, 2});
                                    }});
  reels->Slam();
  EXPECT_GT(SecondsUntil("stop0"), 0.7);
  Settle();
  EXPECT_EQ(Seen(), "CDE CDE CDE");
}

TEST_F(ReelSet, APressLandsJustThatReelUnlessItIsPrevented) {
  OpenThree("spinTime: 3");
  SpinTo({1, 2, 3});
  Await("all");
  Told();
  Tap(*reels->Item(1));
  reels->PreventIndividualReelSlam(true);
  Tap(*reels->Item(2));
  Advance(1);
  EXPECT_EQ(Told(), "slam1 bounce1 stop1");
}

TEST_F(ReelSet, AHeldReelIsPassedOverEvenIfItWasHeldBeforeTheOthersStarted) {
  OpenThree();
  SpinTo({1, 2, 3});
  reels->SpinForever(true, std::vector{0, 7, -1});
  Advance(6);
  EXPECT_THAT(Told(), EndsWith("all bounce1 stop1 bounce2 stop2"));
  reels->SpinForever(false);
  Settle();
  EXPECT_EQ(Told(), "bounce0 stop0 end");
}

TEST_F(ReelSet, ACancelRestsTheReelsWhereTheyWereWithoutABounce) {
  OpenThree();
  for (const int frames : {1, 17, 60}) {
    reels->Spin();
    Step(frames);
    Told();
    reels->CancelSpin();
    EXPECT_THAT(Told(), testing::AllOf(EndsWith("stop2 end"), Not(HasSubstr("bounce"))));
    Advance(1);
    EXPECT_EQ(Told(), "");
    EXPECT_EQ(Seen(), "ABC ABC ABC");
  }
  reels->CancelSpin();
  EXPECT_EQ(Told(), "stop0 end stop1 end stop2 end");
}

TEST_F(ReelSet, HiddenReelsShowTheirStopsWhenTheyComeBackAndStillSpin) {
  OpenThree();
  reels->Owner().SetActive(false);
  reels->SetReelStops({1, 2, 3});
  reels->CancelSpin();
  reels->Owner().SetActive(true);
  Step();
  EXPECT_EQ(Seen(), "BCD CDE DES");
  SpinTo({0, 0, 0});
  Settle();
  EXPECT_EQ(Seen(), "ABC ABC ABC");
}

TEST_F(ReelSet, ALockedReelStandsStillThroughASpinAndASlam) {
  Author("Locked3: { template: ReelWindow3x3, components: [ReelContainer as ReelsWithALock] }");
  Open({.window = "Locked3"});
  SpinTo({1, 0, 1});
  Await("all");
  reels->Slam();
  Settle();
  EXPECT_EQ(Told(), "first start0 start2 all slam0 bounce0 slam2 bounce2 slam-1 stop0 stop2 end");
}

}  // namespace
}  // namespace Pelzo::Games
