#include "engine/flow/skipping/LinkedSlammableDelayController.h"
#include "engine/flow/skipping/TouchScreenInputDetector.h"
#include "tests/engine/FlowStage.h"
#include "tests/engine/slot/reels/FakeReels.h"
#include "tests/support/FakeCabinet.h"
#include "tests/support/Gestures.h"

namespace Pelzo::Games {
namespace {

class Skipping : public FlowStage {
 protected:
  /// The camera Eye fills the left half of the screen.
  void BuildInLeftHalf(const std::string& children) {
    Build("Eye: { components: [Camera: { viewport: [0, 0, 0.5, 1] }] }\n" + children, "ABS");
    Step();
  }
  void BuildChain(const std::string& kind, const std::string& fields = "") {
    BuildInLeftHalf("Chain: { components: [" + kind + ": { delayElements: [A, B], " + fields + " }] }");
  }
  void Slam() { At<SlammableDelayController>("Chain").Slam(); }

  const Spot inside{100, 100};
  const Spot outside{1000, 100};
  FakeCabinet& cabinet = FakeCabinet::Install();
  FakeCabinet::Button& spin = cabinet.ButtonOf(DashButtonType::Spin);
};

TEST_F(Skipping, ASlamEndsARunningChainAtOnceOrAfterItsOwnStep) {
  BuildChain("SlammableDelayController", "onSlamDelayComponent: S");
  Slam();
  Perform("Chain");
  Slam();
  EXPECT_EQ(Journal(), "+A +S -A -B");
  EXPECT_EQ(finished, 1);

  BuildChain("SlammableDelayController", "onSlamDelayComponent: S, waitForOnSlamDelay: true");
  Perform("Chain");
  Slam();
  EXPECT_EQ(finished, 1);
  Probe("S").Complete();
  EXPECT_EQ(finished, 2);
}

TEST_F(Skipping, ASlamOfAnEarlierRunDoesNotEndTheNext) {
  BuildChain("SlammableDelayController", "onSlamDelayComponent: S, waitForOnSlamDelay: true");
  Perform("Chain");
  Slam();
  Interrupt("Chain", false);
  Perform("Chain");
  Probe("S").Complete();
  EXPECT_EQ(finished, 0);
}

TEST_F(Skipping, AChainBorrowsTheDashButtonOnceAndGivesItBackAsItWas) {
  const std::string skin = "fastForwardMediaComponents: { Enabled: casino_shared_templates/Slab_Gold }";
  BuildChain("ButtonSlammableDelayController", skin);
  Perform("Chain");
  Perform("Chain");
  EXPECT_TRUE(spin.skin);
  EXPECT_TRUE(cabinet.Press());
  EXPECT_EQ(finished, 2);
  EXPECT_EQ(spin.holds, 0);
  EXPECT_FALSE(spin.enabled);
  EXPECT_FALSE(spin.skin);

  BuildChain("ButtonSlammableDelayController",
             skin + ", clearGraphicOnRelease: false, resetButtonEnabledOnInterrupt: false");
  Perform("Chain");
  Probe("A").Complete();
  Probe("B").Complete();
  EXPECT_EQ(spin.holds, 0);
  EXPECT_TRUE(spin.enabled);
  EXPECT_TRUE(spin.skin);
}

TEST_F(Skipping, AButtonChainAlwaysTellsItsCallerButAnInterruptedParentStaysPut) {
  BuildInLeftHalf(R"(
Chain: { components: [ButtonSlammableDelayController: [A]] }
Parent: { components: [DelayController: [Chain, B]] })");
  Perform("Chain");
  Interrupt("Chain", false);
  EXPECT_EQ(finished, 1);
  Journal();
  Perform("Parent");
  Interrupt("Parent", false);
  EXPECT_EQ(Journal(), "+A -A -B");
  EXPECT_EQ(finished, 1);
}

TEST_F(Skipping, AGamesButtonSlamsInPlaceOfTheDash) {
  BuildInLeftHalf(R"(
Skip: { components: [BoxCollider, Games.Button: { enabled: false }] }
Chain: { components: [ButtonSlammableDelayController: { delayElements: [A], customButton: Skip }] })");
  Perform("Chain");
  EXPECT_EQ(spin.holds, 0);
  Tap(At("Skip"));
  EXPECT_EQ(finished, 1);
  EXPECT_FALSE(At<Button>("Skip").IsEnabled());
}

TEST_F(Skipping, ATapSlamsOnlyInsideACamera) {
  for (const char* kind : {"TouchSlammableDelayController", "TouchAndButtonSlammableDelayController"}) {
    BuildChain(kind, "inputCameras: [Eye]");
    Perform("Chain");
    Tap(outside);
    EXPECT_EQ(finished, 0) << kind;
    Tap(inside);
    EXPECT_EQ(std::exchange(finished, 0), 1) << kind;
  }
}

TEST_F(Skipping, ATapWaitsForTheButtonToBeEnabledAndMayLandAFrameLate) {
  BuildChain("TouchAndButtonSlammableDelayController",
             "inputCameras: [Eye], enableButtonOnDelayStart: false, delayInputByFrame: true");
  Perform("Chain");
  Tap(inside);
  EXPECT_FALSE(cabinet.Press());
  At<ButtonSlammableDelayController>("Chain").EnableSlam();
  EXPECT_TRUE(spin.enabled);
  Press(inside);
  EXPECT_EQ(finished, 0);
  Step();
  EXPECT_EQ(finished, 1);
}

TEST_F(Skipping, APressThatWasMeantForWhatCameBeforeCutsNothingShort) {
  BuildChain("TouchAndButtonSlammableDelayController", "inputCameras: [Eye], guardTime: 1");
  Perform("Chain");
  Advance(0.9);
  Tap(inside);
  EXPECT_FALSE(cabinet.Press());
  Advance(0.2);
  EXPECT_TRUE(cabinet.Press());
  EXPECT_EQ(finished, 1);
}

TEST_F(Skipping, ALinkedSlamReachesLaterChainsOnce) {
  BuildInLeftHalf(R"(
First: { components: [LinkedSlammableDelayController: { delayElements: [A], futureDelaysToSlam: [Second] }] }
Second: { components: [LinkedSlammableDelayController: [B]] }
Chain: { components: [DelayController: [First, S, Second]] })");
  for (const bool cleanedUp : {false, true}) {
    Perform("Chain");
    cabinet.Press();
    if (cleanedUp) At<ICleanup>("Second").Cleanup();
    Probe("S").Complete();
    EXPECT_EQ(Journal(), cleanedUp ? "+A -A +S +B" : "+A -A +S +B -B");
  }
  Perform("First");
  At<LinkedSlammableDelayController>("First").SetPendingSlam();
  EXPECT_EQ(finished, 3);
  EXPECT_EQ(spin.holds, 0);
}

TEST_F(Skipping, TheLastReelToStopSlams) {
  Build(R"(
Reels: { components: [FakeReels] }
Chain: { components: [ReelSlammableDelayController: { delayElements: [A], reelContainerComponent: Reels }] })",
        "A");
  auto& reels = At<FakeReels>("Reels");
  reels.Show({{"K"}, {"Q"}});
  reels.Start();
  Perform("Chain");
  reels.Stop(0);
  EXPECT_EQ(finished, 0);
  reels.Land();
  EXPECT_EQ(finished, 1);
}

TEST_F(Skipping, DetectorsReportTheDashAndTapsBesideABlockerWhileEnabled) {
  BuildInLeftHalf(R"(
Blocker: { components: [BoxCollider, SlamInputBlocker] }
Dash: { components: [TexturedDashButtonController, DashButtonSlamInputDetector: .] }
Touch: { components: [TouchScreenInputDetector: { inputCameras: [Eye], inputBlockers: [Blocker] }] }
Any: { components: [MultiSlamInputDetector: [Dash, Touch]] })");
  auto& detector = At<ISlamInputDetector>("Any");
  int slams = 0;
  detector.slamInputReceived += [&] { ++slams; };
  detector.Initialize();
  for (const bool enabled : {false, true}) {
    detector.Enable(enabled);
    for (const Spot& spot : {inside, outside, Spot(At("Blocker"))}) Tap(spot);
    cabinet.Press();
    EXPECT_EQ(slams, enabled ? 2 : 0);
  }
  detector.Cleanup();
  EXPECT_EQ(spin.holds, 0);
}

TEST_F(Skipping, TheLateKindOfDetectorReportsAFrameAfterAnyUnblockedPress) {
  BuildInLeftHalf(R"(
Blocker: { components: [BoxCollider, SlamInputBlocker] }
Touch: { components: [TouchScreenInputDetector: { inputType: MouseUp, inputBlockers: [Blocker] }] })");
  int slams = 0;
  At<ISlamInputDetector>("Touch").slamInputReceived += [&] { ++slams; };
  At<ISlamInputDetector>("Touch").Enable(true);
  Tap(At("Blocker"));
  Press(outside);
  EXPECT_EQ(slams, 0);
  Step(3);
  EXPECT_EQ(slams, 1);
}

}  // namespace
}  // namespace Pelzo::Games
