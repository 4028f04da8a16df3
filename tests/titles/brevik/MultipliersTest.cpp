#include "tests/engine/SoundStage.h"
#include "tests/support/FakeCabinet.h"
#include "tests/support/FakeCasinoManager.h"
#include "titles/brevik/AnimatingMultiplierDisplay.h"
#include "titles/brevik/AutoPlayReelAudio.h"
#include "titles/brevik/MultiplierSteps.h"

namespace Pelzo::Games {

namespace {

class BrevikHeat : public SoundStage {
 protected:
  void Show(int multiplier) {
    At<AnimatingMultiplierDisplay>("Heat").SetMultiplier(multiplier);
    Perform("Heat");
  }
  std::string Lit() {
    std::string lit;
    for (const std::string n : {"1", "2", "3", "4", "5"}) lit += At("Heat/Seal" + n + "/Lit").IsActive() ? n : "";
    return lit + (At("Heat/Light").IsActive() ? "*" : "");
  }

  FakeCabinet& cabinet = FakeCabinet::Install();
  FakeCasinoManager& host = FakeCasinoManager::Install();
};

TEST_F(BrevikHeat, OneBadgeIsLitAndOnlyAChangeIsWaitedFor) {
  BuildLoaded("Heat: { template: casino_games_ingame_brevik/HeatGauge }");
  Show(1);
  EXPECT_EQ(finished, 0);
  Advance(1.1);
  Show(1);
  EXPECT_EQ(finished, 2);

  Show(2);
  Step();
  EXPECT_EQ(Lit(), "1*");
  Interrupt("Heat", true);
  Advance(1);
  EXPECT_EQ(Lit(), "2*");

  Show(9);
  Advance(1);
  EXPECT_EQ(Lit(), "");
  EXPECT_EQ(finished, 4);
}

TEST_F(BrevikHeat, TheAnvilRingsASecondAfterTheFlareAsTheBadgeLands) {
  BuildLoaded("Heat: { template: casino_games_ingame_brevik/HeatGauge }");
  const auto ringing = [this] {
    return GameLayerAudio::AllOf(LoadAsset<SoundClip>("casino_games_ingame_brevik/Sound_Anvil2")).size();
  };
  Show(2);
  Advance(0.9);
  EXPECT_EQ(ringing(), 0u);
  EXPECT_EQ(finished, 0);
  Advance(0.2);
  EXPECT_EQ(ringing(), 1u);
  EXPECT_EQ(finished, 1);
}

TEST_F(BrevikHeat, EachWordOfTheSmithTakesThePlaceOfTheOneBefore) {
  BuildLoaded("Banner: { template: casino_games_ingame_brevik/HeatBanner }");
  for (const auto& [gamesUsed, said] : {std::pair{0, "0"}, {1, "0"}, {2, "2"}, {7, "7"}}) {
    At<IFreeGamesParametersContainer>("Banner").FreeGamesParameters.emplace().FreeGamesUsed = gamesUsed;
    Perform("Banner");
    std::string shown;
    for (const std::string n : {"0", "2", "4", "6", "7"}) shown += At("Banner/Words/Say" + n).IsActive() ? n : "";
    EXPECT_EQ(shown, said) << gamesUsed;
  }
}

TEST_F(BrevikHeat, TheLoopRunsOnThroughAutoPlayAndWaitsOtherwise) {
  BuildLoaded("Sounds: { components: [AutoPlayReelAudio: { reelAudio: { clip: Three } }] }");
  auto& sounds = At<AutoPlayReelAudio>("Sounds");
  const auto heardOver = [&](Callback<> change) {
    const float before = PlaybackOf("Three").Position();
    change();
    Advance(0.3);
    return PlaybackOf("Three").Position() - before;
  };
  sounds.PlaySpinSound();
  Advance(0.3);
  cabinet.configuration.AutoPlayEnabled = true;
  EXPECT_NEAR(heardOver({this, [&] { sounds.StopSpinSound(), sounds.PlaySpinSound(); }}), 0.3, 0.05);
  EXPECT_NEAR(heardOver({this, [&] { host.PopupOpenedEvent(); }}), 0, 0.05);
  EXPECT_NEAR(heardOver({this, [&] { sounds.PlaySpinSound(); }}), 0.3, 0.05);
  cabinet.configuration.AutoPlayEnabled = false;
  EXPECT_NEAR(heardOver({this, [&] { sounds.StopSpinSound(); }}), 0, 0.05);
}

TEST_F(BrevikHeat, TheLoopKeepsSilentWhenItLoadsOnlyAfterTheSpin) {
  HoldLoads(true);
  BuildLoaded("Sounds: { components: [AutoPlayReelAudio: { reelAudio: { clip: Three } }] }");
  At<AutoPlayReelAudio>("Sounds").PlaySpinSound();
  Step(3);
  At<AutoPlayReelAudio>("Sounds").StopSpinSound();
  HoldLoads(false);
  Step(3);
  EXPECT_EQ(Heard(), "");
}

}  // namespace

}  // namespace Pelzo::Games
