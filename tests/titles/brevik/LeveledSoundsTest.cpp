#include "tests/titles/TitleReels.h"
#include "titles/brevik/LeveledReelSmartAudioPlayer.h"

namespace Pelzo::Games {

namespace {

using LeveledSounds = TitleReels;

TEST_F(LeveledSounds, ALandingSoundsByTheMultiplierAndByItsTurnInTheSpin) {
  Open(R"(  children:
    Sounds:
      components:
        - ReelAudioPlayer as LeveledReelSmartAudioPlayer:
            leveledSmartSounds:
              - applicableSymbols: [J]
                levels: [{ level: 1, audio: [Two, Three] }, { level: 3, audio: [Three, Three] }])",
       "");
  for (const auto& [multiplier, heard] : {std::pair{1, "Two 1.0, Three 1.0"}, {2, ""}, {3, "Three 1.0, Three 1.0"}}) {
    At<LeveledReelSmartAudioPlayer>("Window/Sounds").SetMultiplier(multiplier);
    SpinTo({3, 3, 3, 6, 6});
    Settle();
    EXPECT_EQ(Heard(), heard) << multiplier;
    Advance(3);
  }
}

TEST_F(LeveledSounds, TheAutoPlayLoopKeepsSilentWhenASlamEndsTheSpinAsItStarts) {
  Open("  children: { Sounds: { components: [ReelAudioPlayer as AutoPlayReelAudio: { reelAudio: { clip: Three } }] } }",
       "");
  SpinTo({3, 3, 3, 6, 6});
  Controller().Slam();
  Settle();
  EXPECT_EQ(Heard(), "");
}

TEST_F(LeveledSounds, TheAutoPlayLoopFadesForFiftyFramesASecond) {
  BuildLoaded(R"(Sounds: { components: [AutoPlayReelAudio: { reelAudio: { clip: Three } }] }
Fade: { components: [DelayedAutoPlayMusicFade: { reelAudio: Sounds, endVolume: 0.2, fadeTime: 1 }] })");
  At<ReelAudioPlayer>("Sounds").PlaySpinSound();
  Step(3);
  Perform("Fade");
  Step(25);
  EXPECT_EQ(Heard(), "Three 0.6");
  EXPECT_EQ(finished, 0);
  Step(25);
  EXPECT_EQ(Heard(), "Three 0.2");
  EXPECT_EQ(finished, 1);
}

}  // namespace

}  // namespace Pelzo::Games
