#include "engine/flow/audio/GameLayerAudioPlayer.h"
#include "runtime/device/Vibration.h"
#include "tests/engine/SoundStage.h"

namespace Pelzo::Games {
namespace {

class AudioSteps : public SoundStage {};

TEST_F(AudioSteps, ASoundIsHeldFromTheGamesLoadUntilItsStepIsDisabled) {
  gameLayer.Unload();
  BuildLoaded("Step: { components: [DelayedAudio: One] }\nGone: { components: [DelayedAudio: Two] }");
  EXPECT_FALSE(IsLoaded("One"));
  At("Gone").SetActive(false);
  gameLayer.Load("Game");
  Step(3);
  EXPECT_TRUE(IsLoaded("One"));
  EXPECT_FALSE(IsLoaded("Two"));
  At("Step").SetActive(false);
  Step(3);
  EXPECT_FALSE(IsLoaded("One"));
}

TEST_F(AudioSteps, ASoundThatMayComeLateIsHeardOnceItsGameHasLoadedUnlessItWasUnloadedByThen) {
  gameLayer.Unload();
  GameClip late, never, unloaded;
  for (GameClip* clip : {&late, &never, &unloaded}) clip->SetClip(Sound("One")), clip->Load();
  late.PlayWhenLoaded();
  never.Play();
  unloaded.PlayWhenLoaded();
  unloaded.Unload();
  gameLayer.Load("Game");
  Step(3);
  EXPECT_EQ(Heard(), "One 1.0");
}

TEST_F(AudioSteps, ASoundEndsOnTimeHoweverLongItTookToLoad) {
  for (const std::string step : {"DelayedAudio: Three", "DelayedSequentialAudio: [One, Two]"}) {
    HoldLoads(true);
    Build("Step: { components: [" + step + "] }");
    Perform("Step");
    Advance(0.5);
    HoldLoads(false);
    Advance(2.4);
    Perform("Step");
    EXPECT_EQ(Heard(), step.ends_with("Three") ? "Three 1.0" : "Two 1.0");
    EXPECT_EQ(finished, 0);
    Advance(0.15);
    EXPECT_EQ(std::exchange(finished, 0), 2) << step;
    EXPECT_EQ(Heard(), "");
  }
}

TEST_F(AudioSteps, EachKindOfStepBearsAnInterruptInItsOwnWayAndACleanupStopsThemAll) {
  struct Case {
    std::string step;
    bool finishesAtOnce;
    std::string afterInterrupt;
  };
  const Case cases[] = {
      {"DelayedAudio: One", false, ""},
      {"DelayedAudio: { audioClip: One, loop: true, volumeLevel: 0.5 }", true, "One 1.0"},
      {"DelayedAudio: { audioClip: One, loop: true, volumeLevel: 0.5, useDefaultPlaybackParameters: true }", true,
       "One 0.5"},
      {"DelayedOneShotAudio: { audioClip: Two, volumeLevel: 0.3 }", true, "Two 0.3"},
      {"DelayedSequentialAudio: { audioClips: [One], loop: true }", false, ""},
      {"DelayedAudio", true, ""},
      {"DelayedAudio: { audioClip: One, enabled: false }", true, ""},
      {"DelayedOneShotAudio", true, ""},
      {"DelayedSequentialAudio", true, ""},
      {"DelayedFadeAudio: { fadeDuration: 1 }", true, ""},
  };
  for (const Case& each : cases) {
    BuildLoaded("Step: { components: [" + each.step + "] }");
    Perform("Step");
    EXPECT_EQ(std::exchange(finished, 0), each.finishesAtOnce) << each.step;
    Interrupt("Step", false);
    EXPECT_EQ(Heard(), each.afterInterrupt) << each.step;
    At<ICleanup>("Step").Cleanup();
    EXPECT_EQ(Heard(), "") << each.step;
  }
}

TEST_F(AudioSteps, ALoopStartsOnceEvenIfSkippedWhileLoadingAndEndsWithItsStep) {
  Build("Step: { components: [DelayedAudio: { audioClip: One, loop: true }] }");
  Perform("Step");
  Interrupt("Step", false);
  Advance(2.5);
  Perform("Step");
  EXPECT_EQ(finished, 1);
  EXPECT_EQ(Heard(), "One 1.0");
  At("Step").SetActive(false);
  EXPECT_EQ(Heard(), "");
}

TEST_F(AudioSteps, AOneShotWaitsForItsOwnLoadEachTimeOrForAnothers) {
  BuildLoaded(R"(
Own: { components: [DelayedOneShotAudio: One] }
Borrowed: { components: [DelayedOneShotAudio: { audioClip: One, loadWhenEnabled: false }] })");
  At("Own").SetActive(false);
  Step(3);
  Perform("Borrowed");
  Step(3);
  At("Own").SetActive(true);
  Perform("Own");
  EXPECT_EQ(finished, 0);
  Step(3);
  EXPECT_EQ(finished, 2);
  EXPECT_EQ(Heard(), "One 1.0, One 1.0");
}

TEST_F(AudioSteps, AFadeMovesOnePlaybackOrAllOfASound) {
  BuildLoaded(R"(
Music: { components: [DelayedAudio: { audioClip: One, loop: true }] }
Out: { components: [DelayedFadeAudio: { initiatingAudio: Music, startVolume: 1, fadeDuration: 2, stopAudioWhenFadeComplete: true }] }
Duck: { components: [DelayedFadeAudio: { clipToFade: One, endVolume: 0.2 }] })");
  Perform("Music");
  GameLayerAudio::Play(Sound("One"), {.loop = true});
  Perform("Duck");
  EXPECT_EQ(Heard(), "One 0.2, One 0.2");
  Perform("Out");
  Advance(1);
  EXPECT_EQ(Heard(), "One 0.5, One 0.2");
  EXPECT_EQ(finished, 2);
  Advance(1.05);
  EXPECT_EQ(Heard(), "One 0.2");
  EXPECT_EQ(finished, 3);
}

TEST_F(AudioSteps, TheDeviceVibratesOnlyWhileTheSoundIsOn) {
  Build("Step: { components: [DelayedVibrate] }");
  int vibrations = 0;
  Vibration::Instance().VibratedEvent += [&] { ++vibrations; };
  Perform("Step");
  AudioManager::SetMasterVolume(0);
  Perform("Step");
  EXPECT_EQ(vibrations, 1);
  EXPECT_EQ(finished, 2);
}

TEST_F(AudioSteps, APlayerAddressesItsOldestPlaybackAndGivesBackOnlyWhatItTook) {
  GameLayerAudioPlayer player;
  player.clip = Sound("One");
  player.defaultVolume = 0.5f;
  EXPECT_EQ(player.Play(), NoPlayback);
  player.LoadAndPlay();
  Step(3);
  player.LoadAndPlay(AudioPlaybackParameters{.volume = 0.8f});
  EXPECT_EQ(Heard(), "One 0.5, One 0.8");
  player.Stop();
  player.SetVolume(0.3f);
  EXPECT_EQ(Heard(), "One 0.3");
  Advance(1.1);
  EXPECT_FALSE(player.IsPlaying());
  EXPECT_EQ(player.GetPlayingVolume(), -1);

  BuildLoaded("Other: { components: [DelayedAudio: One] }");
  Perform("Other");
  player.Unload();
  player.Unload();
  Step(3);
  EXPECT_EQ(Heard(), "");
  EXPECT_TRUE(IsLoaded("One"));
}

}  // namespace
}  // namespace Pelzo::Games
