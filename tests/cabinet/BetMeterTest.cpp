#include "tests/cabinet/CabinetStage.h"
#include "tests/support/Picture.h"
#include "toolkit/audio/AudioManager.h"

namespace Pelzo {
namespace {

using testing::EndsWith;
using testing::HasSubstr;

class Bets : public CabinetStage {
 protected:
  int Index() const { return cabinet.GetCurrentDashConfiguration().BetIndex; }
  std::string Wager() { return Part<Label>("Wager").Text(); }
  bool Shows(std::string_view tip) { return Part<AnimatedComponent>(tip).ShownOrShowing(); }

  void OpenMachineWithJackpotFrom(int index, const std::string& more = "") {
    server.Deliver(R"({"command":"MaxBetStopUpdate","data":{"casinoMinBetIndices":{"Dice":)" + std::to_string(index) +
                   "}}}");
    OpenMachine(R"(,"casinoProgressiveActive":true)" + more, R"(,"bonusBetPremium":1.25)");
  }
};

TEST_F(Bets, TheButtonsClimbTheUnlockedStopsAndShowTheirLimits) {
  Texts changes;
  cabinet.BetIndexChangedEvent += [&](int index, bool top) { changes.push_back(fmt::format("{} {}", index, top)); };
  EXPECT_EQ(Face("DecreaseBet"), "Dash_Min_Disabled");
  for (int i = 0; i < 3; ++i) Tap("IncreaseBet");
  EXPECT_EQ(Wager(), "1,003");
  EXPECT_EQ(Face("IncreaseBet"), "Dash_Max_Disabled");
  Tap("DecreaseBet");
  EXPECT_EQ(Face("IncreaseBet"), "Dash_Plus");
  EXPECT_EQ(changes, (Texts{"1 false", "2 true", "1 false"}));
}

TEST_F(Bets, TheSoundOfABetClimbsWithItAndFallsAgain) {
  const int sound = LoadAsset<SoundClip>("cabinet_content/Dash_ChangeBet")->Id();
  const AudioGrouping& played = AudioManager::GetGrouping();
  std::vector<float> pitches;
  for (const char* button : {"IncreaseBet", "IncreaseBet", "DecreaseBet"}) {
    Tap(button);
    ASSERT_FALSE(played.GetPlaybackInstances(sound).empty());
    pitches.push_back(played.GetPlaybackPitch(sound, played.GetPlaybackInstances(sound).back()));
    Advance(1);
  }
  EXPECT_THAT(pitches, testing::ElementsAre(1.25, 1.5, 1.25));
}

TEST_F(Bets, MaxBetFirstRaisesTheBetAndThenSpins) {
  Tap("MaxBet");
  Advance(0.5);
  EXPECT_TRUE(Shows("MaxBetTooltip"));
  EXPECT_THAT(Part<MaxBetTooltip>("MaxBetTooltip").coinAmountLabel->Text(), EndsWith("1,003"));
  EXPECT_EQ(TakeEvents(), Texts{});
  Picture().Save("dash-max-bet");
  Tap("MaxBet");
  EXPECT_FALSE(Shows("MaxBetTooltip"));
  EXPECT_EQ(TakeEvents(), Texts{"spin"});
  const DashConfiguration bet = cabinet.GetCurrentDashConfiguration();
  EXPECT_EQ(std::tie(bet.BetIndex, bet.IsMaxBet, bet.PaylineCount, bet.TotalWager, bet.WagerPerLine),
            std::tuple(2, true, 20, 1003, 50));
}

TEST_F(Bets, ATooltipThatNobodyTapsAwayGoesByItself) {
  for (const auto& [button, tip] : {std::pair("MaxBet", "MaxBetTooltip"), {"NextBetUnlock", "NextBetUnlockTooltip"}}) {
    Tap(button);
    Advance(2.5);
    EXPECT_TRUE(Shows(tip));
    Advance(3);
    EXPECT_FALSE(Shows(tip));
  }
}

TEST_F(Bets, ANewLevelUnlocksStopsWithoutMovingTheBet) {
  cabinet.SetBetIndex(9);
  EXPECT_FALSE(Shows("MaxBetTooltip"));
  Tap("NextBetUnlock");
  Advance(0.5);
  EXPECT_THAT(Part<NextBetUnlockTooltip>("NextBetUnlockTooltip").coinAmountLabel->Text(),
              EndsWith("2,000 at level 10"));
  EXPECT_TRUE(Shows("NextBetUnlockTooltip"));
  Picture().Save("dash-next-bet");
  Tap("NextBetUnlock");
  EXPECT_FALSE(Shows("NextBetUnlockTooltip"));

  server.Deliver(R"({"command":"LevelUp","data":{"player":{"level":20}}})");
  EXPECT_EQ(Index(), 2);
  EXPECT_EQ(Face("IncreaseBet"), "Dash_Plus_Disabled");
  Tap("NextBetUnlock");
  EXPECT_FALSE(Shows("NextBetUnlockTooltip"));
  Tap("MaxBet");
  EXPECT_EQ(cabinet.GetCurrentDashConfiguration().TotalWager, 6'000'000'000);
}

TEST_F(Bets, AGameOpensAtItsDefaultOrAtTheBetOfItsFreeGames) {
  const auto lastSpin = [](std::string_view useSameBet) {
    return fmt::format(R"(,"lastSpin":{{"NextLocation":{{"UseSameBet":{}}},"BetInformation":{{"BetStopIndex":4}}}})",
                       useSameBet);
  };
  OpenMachine(lastSpin("false"), R"(,"DefaultBetStop":1)");
  EXPECT_EQ(Index(), 1);
  OpenMachine();
  EXPECT_EQ(Index(), 0);
  OpenMachine(lastSpin("true"));
  EXPECT_EQ(Index(), 2);
  EXPECT_EQ(EnabledButtons(), "Spin");
  cabinet.EnableDash();
  EXPECT_EQ(EnabledButtons(), "Spin");

  cabinet.SetBetIndex(0);
  OpenMachineWithJackpotFrom(1, lastSpin("true"));
  EXPECT_EQ(Index(), 2) << "The last game's bet stays only where the player may choose.";
}

TEST_F(Bets, CrossingTheJackpotsStopAddsItsPremiumAndSaysSo) {
  cabinet.SetBetIndex(1);
  OpenMachineWithJackpotFrom(2);
  EXPECT_EQ(Wager(), "40");
  Tap("IncreaseBet");
  Advance(0.5);
  EXPECT_TRUE(Shows("QualifiedToast"));
  EXPECT_EQ(Wager(), "1,253");
  Picture().Save("dash-qualified");
  Tap("DecreaseBet");
  Advance(0.5);
  EXPECT_FALSE(Shows("QualifiedToast"));
  EXPECT_TRUE(Shows("NotQualifiedToast"));
  EXPECT_THAT(Part<JackpotMinimumBetToast>("NotQualifiedToast").coinAmountLabel->Text(), HasSubstr("1,254"));
  Picture().Save("dash-not-qualified");
  Advance(4);
  EXPECT_FALSE(Shows("NotQualifiedToast"));
}

TEST_F(Bets, TheMeterShowsWhatIsChargedWhenTheJackpotsStopMoves) {
  OpenMachineWithJackpotFrom(2);
  cabinet.SetBetIndex(1);
  for (const auto& [stop, wager] : {std::pair(1, "50"), {2, "40"}}) {
    server.Deliver(
        fmt::format(R"({{"command":"MaxBetStopUpdate","data":{{"casinoMinBetIndices":{{"Dice":{}}}}}}})", stop));
    EXPECT_EQ(std::to_string(cabinet.GetCurrentDashConfiguration().TotalWager), wager);
    EXPECT_EQ(Wager(), wager);
  }
}

TEST_F(Bets, ALastGamesBetStaysForTheJackpotsButNotForAnotherPlayer) {
  for (const bool another : {false, true}) {
    cabinet.SetBetIndex(2);
    if (another) server.PlayerChangedEvent();
    OpenMachineWithJackpotFrom(2);
    EXPECT_EQ(Index(), another ? 0 : 2);
  }
}

TEST_F(Bets, NumbersBeyondTheLadderAreHarmless) {
  cabinet.SetBetIndex(2);
  OpenMachineWithJackpotFrom(99);
  EXPECT_EQ(Wager(), "1,003");
  server.Deliver(R"({"command":"machine/info","data":{"machineId":"Dice","casinoProgressiveActive":true,
    "machineInfo":{"BetStops":[{"perLine":1,"level":1,"totalWager":5}]}}})");
  EXPECT_EQ(Index(), 0);
  EXPECT_EQ(Wager(), "5");
  server.Deliver(R"({"command":"machine/info","data":{"machineId":"Dice","machineInfo":{"DefaultBetStop":3}}})");
  cabinet.SetBetIndex(1);
  EXPECT_EQ(cabinet.GetCurrentDashConfiguration().TotalWager, 0);
}

}  // namespace
}  // namespace Pelzo
