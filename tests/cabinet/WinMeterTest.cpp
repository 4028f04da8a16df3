#include "model/CoinUtils.h"
#include "tests/cabinet/CabinetStage.h"
#include "tests/support/Picture.h"
#include "tests/support/Sounds.h"
#include "toolkit/audio/AudioManager.h"

namespace Pelzo {
namespace {

class Wins : public CabinetStage {
 protected:
  Label& Meter() { return Part<Label>("Win"); }
  std::int64_t Shown() { return Casino::CoinUtils::ConvertCoinStringToNumber(Meter().Text()).value_or(-1); }
  static bool Plays(const AssetRef<SoundClip>& sound) { return AudioManager::GetGrouping().IsClipPlaying(sound->Id()); }
  bool Plays(const std::string& sound) { return Plays(LoadAsset<SoundClip>("cabinet_content/" + sound)); }
};

TEST_F(Wins, EachTierCountsLongerThanTheLastAndEndsWithItsOwnSound) {
  float shorter = 0;
  for (int tier = 1; tier <= 5; ++tier) {
    const float duration = Win(1'250'000, tier);
    EXPECT_GT(duration, std::exchange(shorter, duration));
    Advance(duration / 2);
    EXPECT_NEAR(Shown(), 625'000, 60'000);
    EXPECT_TRUE(Plays(fmt::format("Dash_Count{}", tier)));
    EXPECT_FALSE(Part<DashButton>("Info").EnabledState());
    Picture().Save(fmt::format("dash-tier-{}", tier));

    Advance(duration / 2 + 0.1);
    EXPECT_EQ(Shown(), 1'250'000);
    EXPECT_FALSE(Plays(fmt::format("Dash_Count{}", tier)));
    EXPECT_TRUE(Plays(fmt::format("Dash_Counted{}", tier)));
    EXPECT_TRUE(Part<DashButton>("Info").EnabledState());
    EXPECT_EQ(TakeEvents(), Texts{"counted"});
  }
  const float smallest = Win(5, 1);
  for (const int noTier : {0, 6, -3}) EXPECT_EQ(Win(5, noTier), smallest);
}

TEST_F(Wins, WithNothingToCountItIsCompleteInsideTheCall) {
  EXPECT_EQ(Win(0), 0);
  cabinet.SetRollupEnabled(false);
  EXPECT_EQ(Win(100), 0);
  EXPECT_EQ(TakeEvents(), (Texts{"counted", "counted"}));
  EXPECT_EQ(Meter().Text(), "");
}

TEST_F(Wins, FreeGamesCountOnFromTheirTotalWhichStaysInSight) {
  cabinet.SetIncrementScore(true);
  cabinet.SetFadeOutWinOnNewSpin(false);
  cabinet.SetSpinResult({.TotalWinnings = 500, .SpinWinnings = 200, .FreePlay = true});
  cabinet.PlayWinRollupAnimation();
  EXPECT_NEAR(Shown(), 300, 10);
  Advance(0.3);
  Tap("Spin");
  Advance(2);
  EXPECT_EQ(Shown(), 500);
  EXPECT_EQ(Meter().color.a, 1);
}

TEST_F(Wins, AFreeSpinsWinIsCountedByItselfUnlessItsGameHandsOverATotal) {
  Advance(Win(9000, 3) + 0.1f);
  cabinet.SetFreePlay(true);
  Tap("Spin");
  Advance(2);
  EXPECT_EQ(Meter().color.a, 0);
  Win(400);
  EXPECT_NEAR(Shown(), 0, 10);
  Advance(2);
  EXPECT_EQ(Shown(), 400);
}

TEST_F(Wins, ABonusThatIsShownOnceMoreCountsItsWinOnceMore) {
  const std::string lastSpin = R"(,"roundWinnings":9000,"lastSpin":{"SpinResult":{"Winnings":{"Total":7000}},
                                   "PresentationEffects":{"WinThreshold":2}})";
  OpenMachine(lastSpin);
  EXPECT_EQ(cabinet.PlayWinRollupAnimation(), 0);
  OpenMachine(lastSpin, R"(,"PowerHitData":{"State":1})");
  EXPECT_GT(cabinet.PlayWinRollupAnimation(), 1);
  Advance(2);
  EXPECT_EQ(Shown(), 7000);
  cabinet.SetIncrementScore(true);
  cabinet.PlayWinRollupAnimation();
  EXPECT_NEAR(Shown(), 2000, 100);
}

TEST_F(Wins, ACountInAGamesOwnWayHasItsWordsInPlaceOfTheTiers) {
  auto& ribbon = Part<Image>("Great");
  const AssetRef<Sprite> own = ribbon.sprite, jackpot = LoadAsset<Sprite>("cabinet_content/Dash_RibbonJackpot");
  CustomRollup rollup;
  rollup.ribbon = jackpot;
  cabinet.AddCustomRollupSound(rollup);
  Win(9000, 4);
  EXPECT_EQ(ribbon.sprite, jackpot);
  cabinet.RemoveCustomRollupSound(rollup);
  Win(9000, 4);
  EXPECT_EQ(ribbon.sprite, own);
}

TEST_F(Wins, ASpinCutsTheCountShortAndLetsTheWinFade) {
  cabinet.SetUseMultiplierInWinMeter(true);
  Win(9000, 5);
  Advance(0.5);
  EXPECT_THAT(Meter().Text(), testing::EndsWith("x"));
  Tap("Spin");
  EXPECT_EQ(TakeEvents(), (Texts{"cut", "spin"}));
  EXPECT_FALSE(Plays("Dash_Count5"));
  Advance(0.4);
  EXPECT_EQ(Meter().Text(), "9,000x");
  EXPECT_EQ(Meter().color.a, 1);
  Advance(0.7);
  EXPECT_EQ(Meter().color.a, 0);
  Advance(7);
  EXPECT_EQ(TakeEvents(), Texts{});
}

TEST_F(Wins, TheWinOfASlammedSpinStaysInSightWhenTheBonusThatItStartsTakesAutoPlay) {
  Tap("Spin");
  Answer();
  Tap("Spin");
  const float duration = Win(100);
  cabinet.SetGameControlledAutoPlay(false);
  Advance(duration / 2);
  EXPECT_EQ(Meter().color.a, 1);
}

TEST_F(Wins, TheLastChordOfACountRingsOnIntoTheNextCountButNotIntoTheNextSpin) {
  Advance(Win(9000, 3));
  Win(40);
  EXPECT_TRUE(Plays("Dash_Counted3"));
  Tap("Spin");
  EXPECT_FALSE(Plays("Dash_Counted3"));
}

TEST_F(Wins, ASlamShowsTheAmountEvenWithoutACount) {
  cabinet.ClearWinMeter();
  cabinet.SetSpinResult({.SpinWinnings = 70});
  cabinet.SlamRollup();
  EXPECT_EQ(Shown(), 70);
  EXPECT_EQ(Meter().color.a, 1);
  EXPECT_EQ(TakeEvents(), Texts{"cut"});
}

TEST_F(Wins, ANewCountReplacesOneThatRuns) {
  Win(9000, 3);
  Advance(0.5);
  Win(40, 1);
  EXPECT_FALSE(Plays("Dash_Count3"));
  Advance(4);
  EXPECT_EQ(TakeEvents(), Texts{"counted"});
  EXPECT_EQ(Shown(), 40);
}

TEST_F(Wins, NoCountHangsOrSoundsWhileTheDashIsAway) {
  const auto loop = Tone(1);
  cabinet.SetCustomRollupSounds(loop, nullptr);
  Step(2);
  Win(100, 5);
  EXPECT_TRUE(Plays(loop));
  cabinet.ChangeGameWindowSize(GameWindowSize::FullScreen);
  EXPECT_EQ(Win(200, 5), 0);
  EXPECT_EQ(TakeEvents(), (Texts{"cut", "counted"}));
  EXPECT_FALSE(Plays(loop));
  EXPECT_FALSE(cabinet.WinAnimationPlaying());
  cabinet.ChangeGameWindowSize(GameWindowSize::Windowed);
  EXPECT_EQ(Shown(), 200);
  EXPECT_EQ(Meter().color.a, 1);
  EXPECT_TRUE(Part<DashButton>("Info").EnabledState());
}

TEST_F(Wins, ACountIsHeardAlsoWhenItsSoundHasYetToLoad) {
  const auto loop = Tone(1);
  cabinet.SetCustomRollupSounds(loop, nullptr);
  Win(100, 5);
  Advance(0.2);
  EXPECT_TRUE(Plays(loop));
}

TEST_F(Wins, TheHighestFittingSetPlaysItsSoundsInTurnAndTheTerminatorOfTheLast) {
  CustomRollup lowly, otherTier, chosen;
  lowly.winThreshold = 3, lowly.priority = 1, lowly.rollupSounds = {Tone(1)};
  otherTier.winThreshold = 2, otherTier.priority = 9, otherTier.rollupSounds = {Tone(1)};
  chosen.priority = 5, chosen.rollupSounds = {Tone(0.5), Tone(0.2)}, chosen.terminatorSounds = {Tone(2), Tone(2)};
  for (const CustomRollup* set : {&lowly, &otherTier, &chosen}) cabinet.AddCustomRollupSound(*set);
  Step(2);
  const float duration = Win(100, 3);
  EXPECT_TRUE(Plays(chosen.rollupSounds[0]));
  Advance(2);
  EXPECT_TRUE(Plays(chosen.rollupSounds[1]));
  Advance(duration - 2);
  EXPECT_FALSE(Plays(chosen.rollupSounds[1]));
  EXPECT_TRUE(Plays(chosen.terminatorSounds[1]));

  cabinet.RemoveCustomRollupSound(chosen);
  Win(100, 3);
  EXPECT_TRUE(Plays(lowly.rollupSounds[0]));
}

TEST_F(Wins, ACountKeepsItsTerminatorWhenTheGameTakesTheSetBack) {
  CustomRollup jackpot;
  jackpot.terminatorSounds = {Tone(2)};
  jackpot.rollupSounds = {Tone(1)};
  cabinet.AddCustomRollupSound(jackpot);
  const float duration = Win(100, 3);
  cabinet.RemoveCustomRollupSound(jackpot);
  Advance(duration);
  EXPECT_TRUE(Plays(jackpot.terminatorSounds[0]));
}

TEST_F(Wins, AFlashBlinksUntilItIsStoppedAndLeavesTheWinInSight) {
  const Object& label = Meter().Owner();
  cabinet.FlashWinMeter(true, 0.2f, 0);
  for (const bool visible : {false, true, false}) {
    Advance(0.23);
    EXPECT_EQ(label.IsActive(), visible);
  }
  cabinet.FlashWinMeter(false, 0, 0);
  EXPECT_TRUE(label.IsActive());
  cabinet.FlashWinMeter(true, 0.2f, 0.5f);
  Advance(0.7);
  EXPECT_FALSE(AdvanceUntil([&] { return !label.IsActive(); }, 1));
}

}  // namespace
}  // namespace Pelzo
