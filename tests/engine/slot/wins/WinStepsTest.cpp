#include <functional>

#include "engine/flow/audio/GameLayerAudio.h"
#include "tests/engine/slot/wins/WinStage.h"
#include "tests/support/FakeCabinet.h"
#include "tests/support/FakeCasinoManager.h"

namespace Pelzo::Games {
namespace {

/// Steps that go by the wins of the last spin.
class WinSteps : public WinStage {
 protected:
  void BuildStep(const std::string& kind, const std::string& fields, std::string_view probes = "") {
    Build(
        "Wins: { components: [WinsForwarder] }\n"
        "Step: { components: [ClipPlayer, " +
            kind + ": { winsForwarder: Wins, " + fields + " }] }",
        probes);
  }
};

TEST_F(WinSteps, AnInnerStepRunsOnlyForAListedWinOfEnoughSymbolsUntilACleanup) {
  BuildStep("WinDelay",
            "delayElementObject: A, numRequiredSymbols: 3, wins: [{ winName: Free, winType: ScatterWin }], "
            "doNotUse_winName: Old, doNotUse_winType: LineWin",
            "A");
  Probe("A").instant = true;
  const std::pair<WinList, const char*> cases[] = {
      {{}, ""},
      {{LineWin("Other", 0, 9), ScatterWin("Free", 0, {{0, 0}, {1, 0}, {2, 0}})}, "+A"},
      {{ScatterWin("Free", 0, {{0, 0}, {1, 0}})}, ""},
      {{LineWin("Free", 0, 9)}, ""},
      {{LineWin("Old", 0, 9)}, "+A"},
  };
  for (const auto& [wins, journal] : cases) {
    Win(wins);
    Perform("Step");
    EXPECT_EQ(Journal(), journal);
  }
  At<ICleanup>("Step").Cleanup();
  Win({});
  Perform("Step");
  EXPECT_EQ(Journal(), "+A");
  EXPECT_EQ(finished, 6);
}

TEST_F(WinSteps, AWinsAnimationComesInGoesOutAndRestsUntilTheNextWin) {
  Author(R"(
Rise: !Clip { tracks: { position.x: { 0: 10, 1: 20 } } }
Fall: !Clip { tracks: { position.x: { 0: 30, 1: 40 } } })");
  BuildStep("DelayedWinAnimation",
            "animationComponent: ., animationClip: Rise, outroClip: Fall, winName: K, winType: LineWin");
  const auto x = [this] { return At("Step").GetTransform().position.x; };
  Win({LineWin("Q", 0, 9)});
  Perform("Step");
  EXPECT_EQ(x(), 0);
  for (int spin = 0; spin < 2; ++spin) {
    Win({LineWin("Q", 0, 9), LineWin("K", 1, 5)});
    for (const float end : {20, 40}) {
      Perform("Step");
      Advance(0.5);
      EXPECT_NEAR(x(), end - 5, 0.5);
      Advance(0.6);
      EXPECT_EQ(x(), end);
    }
    Perform("Step");
    EXPECT_EQ(x(), 40);
  }
  EXPECT_EQ(finished, 7);
}

TEST_F(WinSteps, AWinsSoundIsThatOfTheLastEntryThatFits) {
  Author("One: !SoundClip { sound: { sox: synth 1 sine 300 } }\nTwo: !SoundClip { sound: { sox: synth 1 sine 400 } }");
  BuildStep("DelayedWinAudio",
            "winAudioEntries: [{ winName: A, winType: LineWin, winAudio: One }, { winName: B, winType: LineWin, "
            "winAudio: Two }]");
  const auto plays = [this](const char* sound) { return !GameLayerAudio::AllOf(LoadAsset<SoundClip>(sound)).empty(); };
  Win({LineWin("B", 0, 9), LineWin("A", 1, 5)});
  Step(3);
  Perform("Step");
  EXPECT_TRUE(plays("Two") && !plays("One"));
  Advance(1.1);
  EXPECT_EQ(finished, 1);

  Win({});
  Perform("Step");
  EXPECT_FALSE(plays("One") || plays("Two"));
  EXPECT_EQ(finished, 2);
}

TEST_F(WinSteps, ACelebrationOutlastsItsTimeAndTheCountUnlessThePlayerGoesOn) {
  FakeCabinet& cabinet = FakeCabinet::Install();
  FakeCasinoManager& host = FakeCasinoManager::Install();
  Build(
      "Step: { components: [WinCelebrationController: { defaultDuration: 2, introFlow: I, outroFlow: O, "
      "stopCelebrationFlow: S }] }",
      "IOS");
  const auto count = [&] { cabinet.CompleteRollup(); };
  const auto time = [&] { Advance(2.1); };
  const auto popup = [&] { host.PopupOpenedEvent(); };
  const std::pair<std::vector<std::function<void()>>, const char*> cases[] = {
      {{time}, "+I"},
      {{count}, "+I"},
      {{time, count}, "+I -I +O"},
      {{count, time}, "+I -I +O"},
      {{count, popup, time}, "+I -I -O +S"},
      {{count, time, popup}, "+I -I +O -I -O +S"},
  };
  for (const auto& [events, journal] : cases) {
    Perform("Step");
    for (const auto& event : events) event();
    EXPECT_EQ(Journal(), journal);
    At<ICleanup>("Step").Cleanup();
    Journal();
  }
  EXPECT_EQ(finished, 6);
}

}  // namespace
}  // namespace Pelzo::Games
