#include "engine/flow/forwarders/SymbolWindowForwarder.h"
#include "engine/flow/forwarders/WinsForwarder.h"
#include "runtime/content/ContentError.h"
#include "tests/engine/SoundStage.h"
#include "tests/support/FakeCabinet.h"

namespace Pelzo::Games {
namespace {

class GameSounds : public SoundStage {
 protected:
  void BuildSymbolSounds(bool oneShot) {
    BuildLoaded(fmt::format(R"(
Data: {{ components: [WinsForwarder, SymbolWindowForwarder] }}
Step:
  components:
    - SymbolSoundController:
        winsForwarder: Data
        symbolWindowForwarder: Data
        playSoundAsOneShot: {}
        symbolAudioEntries:
          - {{ symbolName: WD, symbolCount: 2, symbolAudioClip: One }}
          - {{ winName: Crown, symbolAudioClip: Two }}
          - {{ symbolName: WD, symbolAudioClip: Three }}
          - {{ winName: Silent }})",
                            oneShot));
    At<SymbolWindowForwarder>("Data").SymbolWindowChanged({{"K"}, {"WD"}, {"K"}}, false);
  }
  static IWinData Win(std::string name, std::int64_t award, std::vector<SymbolLocation> cells) {
    return {.WinName = std::move(name), .AwardValue = award, .SymbolLocations = std::move(cells)};
  }
  void PerformFor(const WinList& wins) {
    At<WinsForwarder>("Data").ForwardWins(wins);
    Perform("Step");
  }
};

TEST_F(GameSounds, TheBestWinIsHeardByItsNameOrElseByItsSymbols) {
  const std::pair<WinList, std::string> cases[] = {
      {{Win("K", 9, {{0, 0}, {1, 0}})}, "One 1.0"},
      {{Win("K", 9, {{0, 0}, {1, 0}, {2, 0}})}, "Three 1.0"},
      {{Win("K", 5, {{1, 0}}), Win("TwoCrowns", 9, {{0, 0}, {1, 0}}), Win("K", 9, {{1, 0}})}, "Two 1.0"},
      {{Win("K", 9, {{0, 0}, {-1, 0}, {1, 4}, {9, 0}})}, ""},
      {{Win("Silent", 9, {{1, 0}})}, ""},
      {{}, ""},
  };
  BuildSymbolSounds(true);
  for (const auto& [wins, heard] : cases) {
    PerformFor(wins);
    EXPECT_EQ(Heard(), heard);
    EXPECT_EQ(std::exchange(finished, 0), 1);
    Interrupt("Step", true);
  }
}

TEST_F(GameSounds, AWinsSoundWithoutANameIsAMistakeInTheContent) {
  EXPECT_THROW(
      Build("Data: { components: [WinsForwarder] }\nStep: { components: [SymbolSoundController: { winsForwarder: Data, "
            "symbolAudioEntries: [{ symbolAudioClip: One }] }] }"),
      ContentError);
}

TEST_F(GameSounds, AWinsSoundMayBeWaitedForAndIsThenForgotten) {
  BuildSymbolSounds(false);
  PerformFor({Win("Crown", 9, {})});
  Advance(1.9);
  EXPECT_EQ(finished, 0);
  Advance(0.15);
  Perform("Step");
  EXPECT_EQ(finished, 2);
  EXPECT_EQ(Heard(), "");
}

TEST_F(GameSounds, LoadedSoundsAreHeldUntilACleanupWhichTakesNobodyElses) {
  BuildLoaded(R"(
Load: { components: [DelayedLoadAudioClips: [One, Two]] }
Other: { components: [DelayedAudio: Two] })");
  At<ICleanup>("Load").Cleanup();
  for (int round = 0; round < 2; ++round) {
    Perform("Load");
    EXPECT_EQ(finished, 0);
    Step(3);
    Perform("Load");
    EXPECT_EQ(std::exchange(finished, 0), 2);
    EXPECT_TRUE(IsLoaded("One"));
    At<ICleanup>("Load").Cleanup();
    Step(3);
    EXPECT_FALSE(IsLoaded("One"));
    EXPECT_TRUE(IsLoaded("Two"));
  }
}

TEST_F(GameSounds, AClipFadesByItsDifferenceASecondAndNeverLeavesTheChainWaiting) {
  Build(R"(
Load: { components: [DelayedLoadAudioClips: [One]] }
Play:
  components:
    - DelayedPlayAudioClip:
        clip: One
        loop: true
        fadeInSettings: { fade: true, endVol: 1 }
        fadeOutSettings: { fade: true, startVol: 1 })");
  Perform("Play");
  EXPECT_EQ(finished, 1) << "The sound is not loaded.";
  At<IDelayElement>("Load").PerformDelayAction();
  Step(3);
  Perform("Play");
  Advance(0.3);
  EXPECT_EQ(Heard(), "One 0.3");
  EXPECT_EQ(finished, 1);
  Interrupt("Play", true);
  Advance(0.3);
  Perform("Play");
  EXPECT_EQ(Heard(), "One 1.0");
  EXPECT_EQ(finished, 3);
  At<ICleanup>("Play").Cleanup();
  Advance(0.3);
  EXPECT_EQ(Heard(), "One 0.7");
  Advance(0.3);
  EXPECT_EQ(Heard(), "One 0.0");
}

TEST_F(GameSounds, ACrossfadeRampsBothAndThenJumpsAndCleansUp) {
  BuildLoaded(R"(
Old: { components: [DelayedAudio: { audioClip: One, loop: true }] }
Fade: { components: [DelayedCrossfadeAudio: { fadeFromAudioClip: One, fadeToAudioClip: Three, elementsToCleanUp: [A] }] })",
              "A");
  At<IDelayElement>("Old").PerformDelayAction();
  Perform("Fade");
  Advance(0.4);
  EXPECT_EQ(Heard(), "One 0.8, Three 0.2");
  Advance(0.15);
  EXPECT_EQ(Heard(), "Three 1.0");
  EXPECT_EQ(Journal(), "~A");
  EXPECT_EQ(finished, 1);

  At<ICleanup>("Fade").Cleanup();
  Advance(1);
  EXPECT_EQ(Heard() + Journal(), "Three 0.5");
  Advance(1.1);
  EXPECT_EQ(Heard() + Journal(), "~A");
  At("Fade").SetActive(false);
  Step(3);
  EXPECT_TRUE(IsLoaded("One"));
}

TEST_F(GameSounds, ACrossfadeThatIsSkippedBeforeItBeginsEndsTheOldSoundToo) {
  BuildLoaded(R"(
Old: { components: [DelayedAudio: { audioClip: One, loop: true }] }
Chain: { components: [DelayController: [DelayedTime: 1, DelayedCrossfadeAudio: { fadeFromAudioClip: One, fadeToAudioClip: Three }]] })");
  At<IDelayElement>("Old").PerformDelayAction();
  Perform("Chain");
  At<IDelayElement>("Chain").InterruptReset(true);
  EXPECT_EQ(Heard(), "");
}

TEST_F(GameSounds, RollupSoundsGoToTheCabinetWithAStepOrWhileEnabled) {
  FakeCabinet& cabinet = FakeCabinet::Install();
  Build(R"(
Always: { components: [CustomRollupHelper: { customRollups: [{ winThreshold: 1 }], addOnEnable: true }] }
Step: { components: [CustomRollupHelper: [{ winThreshold: 2 }]] })");
  Perform("Step");
  scene->SetActive(false);
  At<ICleanup>("Step").Cleanup();
  EXPECT_THAT(cabinet.TakeCalls(), testing::ElementsAre("AddCustomRollupSound 1", "AddCustomRollupSound 2",
                                                        "RemoveCustomRollupSound 1", "RemoveCustomRollupSound 2"));
}

}  // namespace
}  // namespace Pelzo::Games
