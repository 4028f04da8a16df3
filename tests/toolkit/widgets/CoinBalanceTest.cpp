/*
 * Drives a balance display through counts and checks what it writes, which sounds play and when it
 * reports a balance as reached. The fixture records the label's text each time BalanceSetEvent
 * fires, so one list shows both how often the event came and what was written by then. Tests then
 * advance stepped time, which makes halfway values exact.
 */
#include "toolkit/widgets/CoinBalance.h"

#include "tests/support/Sounds.h"
#include "tests/toolkit/buttons/ButtonStage.h"

namespace Pelzo {
namespace {

class CoinBalanceTest : public ButtonStage {
 protected:
  CoinBalanceTest() {
    // This runs after the members below are initialised, so display, label and reached already
    // exist. Label is found through display and must stay declared after it.
    display.BalanceSetEvent += {this, [this] { reached.push_back(label.Text()); }};
  }

  CoinBalance& display = Show<CoinBalance>("CoinBalance_Pill");
  ITextSink& label = *display.Owner().FindInChildren<ITextSink>();
  std::vector<std::string> reached;
};

using testing::ElementsAre;

TEST_F(CoinBalanceTest, CountsWithItsLoopAndEndsWithItsChime) {
  display.SetBalance(1200, true, true);
  Step(59);
  // The numbers fit 120 steps, the first taken inside SetBalance: with 59 more, 60/120 of 1,200 is
  // 600.
  EXPECT_EQ(label.Text(), "600");
  EXPECT_TRUE(Sounds(display.TallyAudioLoop));
  EXPECT_TRUE(display.CoinAnimations->IsIn("Tally"));

  Advance(1.1);
  EXPECT_THAT(reached, ElementsAre("1,200"));
  EXPECT_FALSE(Sounds(display.TallyAudioLoop));
  EXPECT_TRUE(Sounds(display.TallyAudioComplete));
}

TEST_F(CoinBalanceTest, ANewBalanceTakesOverFromTheRunningCount) {
  display.SetBalance(1200, true, true);
  Step(59);
  display.SetBalance(720, true, false);
  // The new count starts from the 600 shown, not from zero or 1,200: its first step adds 120/120,
  // giving 601.
  EXPECT_EQ(label.Text(), "601");
  EXPECT_FALSE(Sounds(display.TallyAudioLoop));

  display.SetBalance(50, false, true);
  EXPECT_TRUE(display.CoinAnimations->IsIn("Default"));
  Advance(2.1);
  // Neither 1,200 nor 720 is ever reported, because each later call replaces the count before it.
  EXPECT_THAT(reached, ElementsAre("50"));
  EXPECT_FALSE(Sounds(display.TallyAudioComplete));
}

TEST_F(CoinBalanceTest, ToldTheSameBalanceAgainItCountsAnewFromWhatItShows) {
  display.SetBalance(1200, true, true);
  Advance(1);
  display.SetBalance(1200, true, false);
  Advance(1.1);
  // By now 2.1 seconds have passed since the first call, enough for its count to end, but the
  // repeated call began a full new one.
  EXPECT_THAT(reached, testing::IsEmpty());
  Advance(1);
  EXPECT_THAT(reached, ElementsAre("1,200"));
}

TEST_F(CoinBalanceTest, ACountToAGreatBalanceLosesNoCoin) {
  // This is 2^53 + 3, which a double cannot hold, so counting in doubles alone would end on a
  // neighbouring number.
  display.SetBalance(9'007'199'254'740'995, true, false);
  Advance(2.1);
  EXPECT_THAT(reached, ElementsAre("9,007,199,254,740,995"));
  display.SetBalance(9'007'199'254'740'993, true, false);
  EXPECT_EQ(label.Text(), "9,007,199,254,740,993");
}

TEST_F(CoinBalanceTest, ACountToTheShownNumberDoesNothing) {
  display.SetBalance(500, false, false);
  display.SetBalance(500, true, true);
  EXPECT_FALSE(Sounds(display.TallyAudioLoop));
  Advance(2.1);
  display.SetBalance(500, false, true);
  EXPECT_THAT(reached, ElementsAre("500", "500"));
}

TEST_F(CoinBalanceTest, WritesAtOnceWhereItCannotCount) {
  label.SetText("%DT%");
  display.SetBalance(1000, true, true);

  // While the display is inactive the balance is written at once. Reactivation writes it again
  // over "lots", hence the second "2,000" below.
  display.Owner().SetActive(false);
  display.SetBalance(2000, true, true);
  label.SetText("lots");
  display.Owner().SetActive(true);

  display.TallyDuration = 0;
  display.SetBalance(3000, true, true);
  EXPECT_THAT(reached, ElementsAre("1,000", "2,000", "2,000", "3,000"));
}

TEST_F(CoinBalanceTest, ACountCutShortFallsSilentAndIsFinishedInSilence) {
  display.SetBalance(1200, true, true);
  Advance(1);
  canvas.SetActive(false);
  Advance(3);
  EXPECT_EQ(Loudness(), 0);
  EXPECT_TRUE(reached.empty());

  canvas.SetActive(true);
  // The interrupted count is completed after reactivation, yet neither loop nor chime is heard for
  // 2.5 seconds.
  EXPECT_FALSE(AdvanceUntil([] { return Loudness() > 0; }, 2.5));
  EXPECT_THAT(reached, ElementsAre("1,200"));
}

TEST_F(CoinBalanceTest, ACountStartedJustBeforeItsEnableStepKeepsItsSound) {
  canvas.SetActive(false);
  // The count begins while the canvas is being enabled. The display's own enabling must not
  // mistake it for one cut short earlier and finish it silently.
  canvas.Find<Canvas>()->BeforeEnableEvent += {this, [this] { display.SetBalance(1200, true, true); }};
  canvas.SetActive(true);
  Advance(1);
  EXPECT_TRUE(Sounds(display.TallyAudioLoop));
}

TEST_F(CoinBalanceTest, ADestroyedDisplayStopsItsOwnLoopAndLeavesTheSoundToOthers) {
  auto& other = Show<CoinBalance>("CoinBalance_Pill");
  other.SetBalance(1200, true, true);
  other.Owner().Destroy();
  Step(3);
  EXPECT_FALSE(Sounds(display.TallyAudioLoop));

  display.SetBalance(1200, true, true);
  EXPECT_TRUE(Sounds(display.TallyAudioLoop));
}

}  // namespace
}  // namespace Pelzo
