#include "engine/slot/audio/MultiLevelMusicController.h"
#include "engine/slot/audio/ThemeMusicController.h"
#include "tests/engine/SoundStage.h"

namespace Pelzo::Games {
namespace {

class Music : public SoundStage {
 protected:
  /// The levels 1 and 2 loop those sounds, and 3 is a terminator.
  void BuildLevels(const std::string& fields = "crossFadeDuration: 1") {
    Build(R"(
Music:
  components:
    - MultiLevelMusicController: { )" +
          fields + R"(, levels: [
        { levelNumber: 1, musicClip: One }, { levelNumber: 2, musicClip: Two },
        { levelNumber: 3, musicClip: Three, musicTerminator: true }] }
Second: { components: [DelayedSetMusicLevel: { musicController: Music, musicLevel: 2 }] })");
    SetLevel(1);
    Step(3);
  }
  void SetLevel(int level) { At<MultiLevelMusicController>("Music").SetMusicLevel(level); }
  void BuildBasic(const std::string& fields) {
    BuildLoaded("Music: { components: [BasicMusicController: { crossFadeDuration: 1, musicLoop: One, " + fields +
                " }] }");
  }
  void SwitchOffAndOn() {
    At("Music").SetActive(false);
    At("Music").SetActive(true);
    Step(3);
  }
  ThemeMusicController& Theme(std::string_view path = "Theme") { return At<ThemeMusicController>(path); }
};

TEST_F(Music, LevelsCrossFadeInStepAndATerminatorPlaysOnceFromItsStart) {
  BuildLevels("crossFadeDuration: 1, maxMusicVolume: 0.8");
  Advance(0.4);
  SetLevel(7);
  EXPECT_EQ(Heard(), "One 0.8");
  Perform("Second");
  Advance(0.3);
  EXPECT_EQ(Heard(), "One 0.5, Two 0.3");
  EXPECT_NEAR(PlaybackOf("Two").Position(), PlaybackOf("One").Position(), 0.02);
  Advance(4);
  EXPECT_EQ(Heard(), "Two 1.0");
  SetLevel(3);
  EXPECT_NEAR(PlaybackOf("Three").Position(), 0, 0.02);
  Advance(3.1);
  EXPECT_EQ(Heard(), "");
}

TEST_F(Music, AChangeInMidFadeTakesThePlaceOfTheLouder) {
  for (const auto& [after, heard] : {std::pair{0.2, "Two 0.2, Three 0.8"}, std::pair{0.8, "One 0.2, Three 0.8"}}) {
    BuildLevels();
    SetLevel(2);
    Advance(after);
    SetLevel(3);
    EXPECT_EQ(Heard(), heard);
    Advance(0.25);
    EXPECT_EQ(Heard(), "Three 1.0");
    Advance(3);
  }
}

TEST_F(Music, WithoutAFadeTheMusicChangesAtOnce) {
  BuildLevels("maxMusicVolume: 0.6");
  SetLevel(2);
  EXPECT_EQ(Heard(), "Two 0.6");
}

TEST_F(Music, AHiddenSceneStopsItsLoopAndBringsItBackButLetsATerminatorRingOut) {
  BuildLevels();
  Advance(0.5);
  SwitchOffAndOn();
  EXPECT_EQ(Heard(), "One 1.0");
  EXPECT_NEAR(PlaybackOf("One").Position(), 0.5, 0.1) << "It goes on where it was.";
  SetLevel(3);
  Advance(0.5);
  SwitchOffAndOn();
  EXPECT_EQ(Heard(), "Three 0.5");
}

TEST_F(Music, PlaysOnWhileItsSceneIsCoveredAndIsNotDoubledAfterwards) {
  BuildLevels();
  Advance(0.5);
  SetLevel(2);
  Advance(0.3);
  At<MusicController>("Music").PlayOnWhenDisabled();
  At("Music").SetActive(false);
  Advance(0.5);
  EXPECT_EQ(Heard(), "Two 1.0");
  At("Music").SetActive(true);
  Advance(0.5);
  EXPECT_EQ(Heard(), "Two 1.0");
  SwitchOffAndOn();
  At("Music").SetActive(false);
  EXPECT_EQ(Heard(), "") << "It plays on only once.";
}

TEST_F(Music, TheBasicMusicWaitsForTheGameAndEndsWithItsTerminator) {
  gameLayer.Unload();
  BuildBasic("musicTerminator: Two");
  EXPECT_EQ(Heard(), "");
  gameLayer.Load("Game");
  Step(3);
  EXPECT_EQ(Heard(), "One 1.0");
  Perform("Music");
  Advance(1.9);
  EXPECT_EQ(Heard(), "Two 1.0");
  EXPECT_EQ(finished, 0);
  Advance(0.2);
  EXPECT_EQ(finished, 1);
  SwitchOffAndOn();
  EXPECT_EQ(Heard(), "One 1.0");
}

TEST_F(Music, TheBasicMusicFadesToSilenceAndRecoversHoweverItsStepEnds) {
  for (const std::string terminator : {"Two", "~"}) {
    BuildBasic("musicTerminator: " + terminator);
    Perform("Music");
    Advance(0.2);
    Interrupt("Music", true);
    Advance(0.3);
    Interrupt("Music", true);
    EXPECT_EQ(Heard(), terminator == "Two" ? "Two 0.7" : "One 0.5");
    Advance(1);
    EXPECT_EQ(Heard(), "");
    EXPECT_TRUE(At<MusicController>("Music").CanPlayMusic());
    EXPECT_EQ(std::exchange(finished, 0), 1);
  }
}

TEST_F(Music, AThemeThatTwoScenesShareGoesOnAcrossTheSwitch) {
  Build(R"(
Theme: { components: [ThemeMusicController: One] }
Next: { components: [ThemeMusicController: { clip: One, volume: 0.5, stopAfterScene: true }] })");
  Theme().OnShowScene();
  Theme().HideScene();
  Step(3);
  EXPECT_EQ(Heard(), "") << "It was hidden before it had loaded.";
  Theme().OnShowScene();
  Theme().OnShowScene();
  Advance(1.5);
  Theme().HideScene();
  EXPECT_EQ(Heard(), "One 1.0");
  Theme("Next").OnShowScene();
  EXPECT_EQ(Heard(), "One 0.5");
  Theme("Next").HideScene();
  Theme("Next").Stop();
  Step(3);
  EXPECT_EQ(Heard(), "");
  EXPECT_TRUE(IsLoaded("One")) << "The first scene still holds it.";
}

TEST_F(Music, AThemeFadesForFiftyFramesASecondAndStopsAtZero) {
  Build(R"(
Theme: { components: [ThemeMusicController: { clip: One, volume: 0.8 }] }
Out: { components: [ThemeMusicFadeDelay: { musicController: Theme, fadeLength: 1, startVolume: -1 }] }
Up: { components: [ThemeMusicFadeDelay: { musicController: Theme, fadeLength: 1, endVolume: 0.6 }] })");
  Theme().PerformDelayAction();
  Step(3);
  Perform("Out");
  Step(25);
  EXPECT_EQ(Heard(), "One 0.4");
  Step(24);
  EXPECT_EQ(finished, 0);
  Step();
  EXPECT_EQ(Heard(), "");
  EXPECT_EQ(finished, 1);

  Perform("Up");
  Step(5);
  At("Up").SetActive(false);
  Step();
  EXPECT_EQ(Heard(), "One 0.6");
  EXPECT_EQ(finished, 1);
}

TEST_F(Music, ATerminatorFadesAnothersMusicAndItsHolderCanLoadItAgain) {
  BuildLoaded(R"(
Play: { components: [DelayedAudio: { audioClip: One, loop: true, volumeLevel: 0.8, useDefaultPlaybackParameters: true }] }
End: { components: [MusicTerminator: { musicToTerminate: One, fadeOutDuration: 0.5 }] })");
  Perform("Play");
  At<ICleanup>("End").Cleanup();
  Perform("End");
  EXPECT_EQ(finished, 2);
  Advance(0.25);
  EXPECT_EQ(Heard(), "One 0.4");
  Advance(0.4);
  EXPECT_EQ(Heard(), "");
  EXPECT_FALSE(IsLoaded("One"));
  Perform("Play");
  Step(3);
  EXPECT_EQ(Heard(), "One 0.8");
}

TEST_F(Music, ATerminatorWaitsTheMusicOutAndUnloadsItOnlyOnce) {
  BuildLoaded(R"(
Play: { components: [DelayedOneShotAudio: One] }
Other: { components: [DelayedOneShotAudio: One] }
End: { components: [MusicTerminator: One] })");
  Perform("Play");
  Perform("End");
  Advance(0.5);
  EXPECT_EQ(Heard(), "One 1.0");
  At<ICleanup>("End").Cleanup();
  EXPECT_EQ(Heard(), "");
  Advance(1);
  EXPECT_TRUE(IsLoaded("One"));
  GameLayerAudio::Play(Sound("One"));
  Perform("End");
  Advance(1.2);
  EXPECT_FALSE(IsLoaded("One"));
}

}  // namespace
}  // namespace Pelzo::Games
