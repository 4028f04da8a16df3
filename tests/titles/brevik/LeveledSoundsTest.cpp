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

}  // namespace

}  // namespace Pelzo::Games
