#include "bonuses/freegames/FreeGamesParametersForwarder.h"
#include "runtime/text/Label.h"
#include "tests/engine/SoundStage.h"
#include "tests/support/Messages.h"

namespace Pelzo::Games {
namespace {

struct SorrelSteps : SoundStage {
  void BuildScreens() {
    Build(R"(Run: { components: [FreeGamesParametersForwarder] }
Text: { components: [Label: { font: Lato-Heavy }] }
Games$n: { repeat: [8, 10] }
Intro: { components: [SorrelIntroScreenController: { freeGamesParametersForwarder: Run, initiatedGamesText: Text,
  freeGamesAwarded: [{ numberOfFreeGames: 8, LabelImage: Games8 }, { numberOfFreeGames: 10, LabelImage: Games10 }] }] }
Summary: { components: [SorrelSummaryScreenController: { freeGamesParametersForwarder: Run, totalWinTexts: [Text],
  creditWinnerComponent: A }] })",
          "A");
    At<FreeGamesParametersForwarder>("Run").ForwardData(
        Received(R"({"SpinResult":{"FreeGamesParameters":{"FreeGamesAwarded":10,"TotalFreeGamesWin":12500}}})"));
  }
};

TEST_F(SorrelSteps, TheIntroShowsTheLetteringOfItsCountInPlaceOfTheText) {
  BuildScreens();
  Perform("Intro");
  EXPECT_TRUE(At("Games10").IsActive());
  EXPECT_FALSE(At("Games8").IsActive());
  EXPECT_FALSE(At("Text").IsActive());
}

TEST_F(SorrelSteps, TheSummaryStaysForASecondHoweverItEnds) {
  BuildScreens();
  for (const bool slammed : {false, true}) {
    finished = 0;
    Perform("Summary");
    EXPECT_EQ(At<Label>("Text").Text(), "12,500");
    Advance(0.3);
    slammed ? Interrupt("Summary", true) : Probe("A").Complete();
    Advance(0.6);
    EXPECT_EQ(finished, 0);
    Advance(0.2);
    EXPECT_EQ(finished, 1);
  }
}

TEST_F(SorrelSteps, AHeldInterruptOutlivesNeitherItsRunNorItsScene) {
  BuildScreens();
  Perform("Summary");
  Interrupt("Summary", false);
  Perform("Summary");
  Advance(2);
  EXPECT_TRUE(Probe("A").IsRunning());
  Probe("A").Complete();
  EXPECT_EQ(finished, 1);

  Perform("Summary");
  Interrupt("Summary", true);
  At("Summary").SetActive(false);
  EXPECT_EQ(finished, 2);
}

TEST_F(SorrelSteps, TheBonusMusicGoesOnFadesToTheSummaryAndStops) {
  BuildLoaded(R"($a: { repeat: [PlayMusic, PlaySummaryMusic, StopMusic], components: [
  SorrelBonusMusic: { bonusMusicAction: $a, BonusMusicClip: Two, SummaryMusicClip: Three, MusicFadeOutTime: 1 }] })");
  Perform("PlayMusic");
  Advance(1);
  Perform("PlayMusic");
  EXPECT_GT(PlaybackOf("Two").Position(), 0.5);
  EXPECT_EQ(finished, 2);

  Perform("PlaySummaryMusic");
  Advance(0.5);
  EXPECT_EQ(Heard(), "Two 0.5");
  EXPECT_EQ(finished, 2);
  Advance(0.7);
  EXPECT_EQ(Heard(), "Three 1.0");
  EXPECT_FALSE(PlaybackOf("Three").Loops());

  Perform("StopMusic");
  EXPECT_EQ(Heard(), "");
  EXPECT_EQ(finished, 4);
}

}  // namespace
}  // namespace Pelzo::Games
