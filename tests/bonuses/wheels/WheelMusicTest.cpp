#include "bonuses/wheels/music/DelayedWheelMusic.h"
#include "bonuses/wheels/music/WheelMusicController.h"
#include "tests/engine/SoundStage.h"

namespace Pelzo::Games {
namespace {

struct WheelMusicStage : SoundStage {
  WheelMusicStage() {
    BuildLoaded(R"(Music: { components: [DelayedWheelMusic: { bonusBell: Three, winAudioEntries: [
  { winName: Wheel, winType: LineWin, winAudio: One }, { winName: Games, winType: LineWin, winAudio: Two }] }] })");
  }
  void Win(const WinList& wins) { At<DelayedWheelMusic>("Music").ProcessWins(wins); }

  const IWinData wheel{WinType::LineWin, "Wheel"};
  const IWinData games{WinType::LineWin, "Games"};
};

TEST_F(WheelMusicStage, TheLastEntryThatFitsFadesInBehindTheBell) {
  Win({games, wheel});
  Perform("Music");
  Advance(2);
  EXPECT_EQ(Heard(), "Two 0.0");
  Advance(2.5);
  EXPECT_EQ(Heard(), "Two 0.5");
  EXPECT_EQ(finished, 0);
  Advance(2.6);
  EXPECT_EQ(Heard(), "Two 1.0");
  EXPECT_EQ(finished, 1);

  Win({{WinType::ScatterWin, "Wheel"}});
  Perform("Music");
  EXPECT_EQ(finished, 2);
}

TEST_F(WheelMusicStage, MusicThatLoadsLateHoldsNothingUpAndStillPlays) {
  HoldLoads(true);
  Win({wheel});
  Perform("Music");
  Advance(7.2);
  EXPECT_EQ(finished, 1);
  HoldLoads(false);
  Step(3);
  EXPECT_EQ(Heard(), "One 1.0");
}

TEST_F(WheelMusicStage, TheSummarysMusicRingsOutButNotBeyondTheNextScene) {
  BuildLoaded(R"(Start: { components: [DelayedOneShotAudio: Three] }
Next: { active: false, components: [WheelSummaryMusicUnloader: Three] })");
  Perform("Start");
  Step(3);
  At("Next").SetActive(true);
  Advance(1);
  EXPECT_EQ(Heard(), "Three 1.0");
  At("Next").SetActive(false);
  EXPECT_EQ(Heard(), "");
  EXPECT_FALSE(IsLoaded("Three"));
}

}  // namespace
}  // namespace Pelzo::Games
