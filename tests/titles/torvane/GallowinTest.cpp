#include <numeric>

#include "cabinet/GameLayer.h"
#include "host/content/AvailableGames.h"
#include "runtime/content/Scenes.h"
#include "runtime/drawing/OpacityGroup.h"
#include "runtime/drawing/SpriteRenderer.h"
#include "runtime/text/Label.h"
#include "sandbox/house/Scenario.h"
#include "sandbox/machines/Catalogue.h"
#include "tests/bonuses/wheels/WheelStage.h"
#include "titles/torvane/gallowin/MultiSkinSpriteButton.h"
#include "titles/torvane/gallowin/TorvaneBonusSceneController.h"

namespace Pelzo::Games {
namespace {

/// The title's own bonus scene beside an empty base game, with the test as its server and cabinet.
class Gallowin : public Stage {
 protected:
  void Enter(const std::string& lastSpin = Trigger, const std::string& machineInfo = "") {
    Author(R"(
Catalogue: !AvailableGames { games: [{ workingName: Light }] }
BaseGame: !Scene
  components: [GameController: { otherSceneNames: [Bonus], transitionController: . }, TorvaneTransitionController]
  children: { Scene: { components: [BareBaseGame: { sceneName: BaseGame }] } }
Bonus: !Scene
  children: { Scene: { template: casino_games_ingame_torvane/GallowinScene, children: { Grand: ~ } } }
)");
    AvailableGames::Adopt(LoadAsset<AvailableGames>("Catalogue"));
    NetworkManager::SelectProxy(ServerProxy::AssetBundleCDN).SignalReady();
    GameLayer::LayerFunctionality().Load("Light");
    ASSERT_TRUE(AdvanceUntil([this] { return !link.sent.empty() && IsMachineInfo(link.sent.back()); }));
    link.Deliver(fmt::format(R"({{"command":"machine/info","data":{{"lastSpin":{},"machineInfo":{{{}}}}}}})", lastSpin,
                             machineInfo));
    link.sent.clear();
  }

  static std::string Chase(int light, int value = 150) {
    return fmt::format(R"({{"Location":{{"Scene":"Bonus"}},"NextLocation":{{"Scene":"BaseGame"}},"SpinResult":
      {{"BonusParameters":{{"PrizeIndex":{},"PrizeValue":{},"BetMultiplier":750,"TotalBonusWin":112500}}}}}})",
                       light, value);
  }
  void Reply(const std::string& spin) {
    link.Deliver(R"({"command":"machine/spin","data":{"spinResult":)" + spin + "}}");
  }
  void PressWhenAsked() {
    ASSERT_TRUE(AdvanceUntil([this] { return cabinet.Press(); }));
  }

  static Object& At(const std::string& path) {
    return *Ref(Scenes::Instance().Find("Bonus")->FindChild("Scene/" + path));
  }
  static bool Prompts() { return At("Prompt").Find<OpacityGroup>()->opacity > 0; }
  static bool InBonus() { return At("Ring").IsActiveInHierarchy(); }
  static bool Shows(const std::string& path) { return At("Summary/Face/Panel/" + path).IsActiveInHierarchy(); }
  static std::vector<int> LitLights() {
    std::vector<int> lit;
    for (int i = 0; i < 8; ++i) {
      if (At(fmt::format("Ring/Light{}/Lamp/Lit", i)).Find<SpriteRenderer>()->color.a > 0.99f) lit.push_back(i);
    }
    return lit;
  }

  static constexpr auto Trigger =
      R"({"Location":{"Scene":"BaseGame"},"NextLocation":{"Scene":"Bonus"},"SpinResult":{}})";

  FakeServerProxy& link = FakeServerProxy::Install();
  FakeCabinet& cabinet = FakeCabinet::Install();
  FakeCasinoManager& host = FakeCasinoManager::Install();
};

TEST_F(Gallowin, ThePlanEndsOnThePrizeHoweverLateTheReplyComes) {
  std::vector<TorvaneBonusSpeedSetting> phases(3);
  phases[0].minTicks = phases[0].maxTicks = 5;
  phases[1].minTicks = phases[1].maxTicks = 3;
  phases[2].minTicks = phases[2].maxTicks = 2;
  EXPECT_EQ(PlanChase(phases, 8, 2, 0), (std::vector{5, 3, 2}));
  EXPECT_EQ(PlanChase(phases, 8, 1, 7), (std::vector{6, 3, 9}));
  phases[1].applyCorrectionOffset = true;
  EXPECT_EQ(PlanChase(phases, 8, 5, 4), (std::vector{1, 6, 2}));

  phases[0].maxTicks = phases[2].maxTicks = 9;
  for (int stepsRun = 0; stepsRun < 40; ++stepsRun) {
    const int distance = stepsRun % 7;
    const std::vector<int> counts = PlanChase(phases, 8, distance, stepsRun);
    EXPECT_EQ(std::accumulate(counts.begin(), counts.end(), stepsRun) % 8, distance);
  }
}

TEST_F(Gallowin, EachLampAndItsCopyOnTheSummaryShowWhatTheMachinePaysForIt) {
  const Sandbox::Catalogue machines(Sandbox::Scenario().Rules());
  const auto words = Sandbox::WordsOf(machines.at("Torvane").File()["rules"][0]["lights"]);
  cabinet.configuration.WagerPerLine = 1;
  Enter();
  ASSERT_EQ(words.size(), 8u);
  for (int i = 0; i < 8; ++i) {
    for (const auto& path : {fmt::format("Ring/Light{}/Lamp/", i), fmt::format("Summary/Face/Won/Prize{}/", i)}) {
      const bool showsCoins = At(path + "Prize").IsActive();
      EXPECT_EQ(showsCoins ? At(path + "Prize/Words").Find<Label>()->Text() : "Grand", words[i]);
    }
  }
}

TEST_F(Gallowin, StartsByItselfRunsOntoThePrizeAndClearsItsMarkOnlyAfterTheSummary) {
  Enter();
  Advance(29);
  EXPECT_TRUE(link.sent.empty());
  Advance(5);
  ASSERT_EQ(link.sent.size(), 1u);
  EXPECT_FALSE(cabinet.Press());

  // The last step must reach the prize by itself, before the final display puts the light there.
  bool resting = false;
  At(".").Find<TorvaneBonusPresentation>()->onPresentationComplete += {&At("."), [&] { resting = true; }};
  Reply(Chase(6));
  std::vector<int> before;
  while (!resting) before = LitLights(), Step();
  EXPECT_EQ(before, std::vector{6});

  ASSERT_TRUE(AdvanceUntil([] { return Shows("Coins/Total"); }));
  EXPECT_EQ(At("Summary/Face/Panel/Coins/Award/Value").Find<Label>()->Text(), "150X");
  EXPECT_EQ(link.sent.size(), 1u);
  ASSERT_TRUE(AdvanceUntil([] { return !InBonus(); }));
  EXPECT_EQ(link.sent.back().Command(), "machine/powerHitData/set");
  EXPECT_EQ(cabinet.ButtonOf(DashButtonType::Spin).holds, 0);
}

TEST_F(Gallowin, EachChaseOfAVisitRunsUntilItsOwnReplyAndOntoItsOwnPrize) {
  Enter();
  bool resting = false;
  At(".").Find<TorvaneBonusPresentation>()->onPresentationComplete += {&At("."), [&] { resting = true; }};
  for (const int prize : {6, 2}) {
    PressWhenAsked();
    Advance(20);
    EXPECT_FALSE(std::exchange(resting, false)) << "Before the reply, for the light " << prize;
    Reply(Chase(prize));
    std::vector<int> before;
    while (!resting) before = LitLights(), Step();
    EXPECT_EQ(before, std::vector{prize});
    resting = false;
    ASSERT_TRUE(AdvanceUntil([] { return !InBonus(); }));
    Reply(Trigger);
    Scenes::Instance().Find("BaseGame")->FindInChildren<BareBaseGame>()->AllPlayElementsFinished();
  }
}

TEST_F(Gallowin, AfterAJackpotTheFirstLightIsNoneThoughTheServerLeavesOutZerosOrWritesNull) {
  Enter();
  for (const char* zero : {"", R"("PrizeIndex":null,)"}) {
    for (const bool jackpot : {true, false}) {
      PressWhenAsked();
      Reply(jackpot
                ? Chase(3, 1234567)
                : fmt::format(R"({{"Location":{{"Scene":"Bonus"}},"NextLocation":{{"Scene":"BaseGame"}},"SpinResult":
                          {{"BonusParameters":{{{}"PrizeValue":100,"BetMultiplier":750,"TotalBonusWin":75000}}}}}})",
                              zero));
      ASSERT_TRUE(AdvanceUntil([] { return Shows("Coins/Total") || Shows("Jackpot/Total"); }, 20));
      EXPECT_EQ(Shows("Jackpot/Total"), jackpot);
      EXPECT_EQ(LitLights(), std::vector{jackpot ? 3 : 0});
      ASSERT_TRUE(AdvanceUntil([] { return !InBonus(); }));
      Reply(Trigger);
      Scenes::Instance().Find("BaseGame")->FindInChildren<BareBaseGame>()->AllPlayElementsFinished();
    }
  }
}

TEST_F(Gallowin, ASecondJackpotInARowIsOneThoughTheServerLeavesOutWhatHasNotChanged) {
  Enter(Trigger, R"("Bonus":{"PickList":[100,300,120,0,500,200,750,150]})");
  const auto unnamed = [](int prize) {
    return fmt::format(R"({{"Location":{{"Scene":"Bonus"}},"NextLocation":{{"Scene":"BaseGame"}},
                          "SpinResult":{{"BonusParameters":{{"PrizeValue":{}}}}}}})",
                       prize);
  };
  for (const auto& [reply, light] :
       {std::pair(Chase(3, 1234567), 3), std::pair(unnamed(1234890), 3), std::pair(unnamed(100), 0)}) {
    PressWhenAsked();
    Reply(reply);
    ASSERT_TRUE(AdvanceUntil([] { return Shows("Coins/Total") || Shows("Jackpot/Total"); }, 20));
    EXPECT_EQ(Shows("Jackpot/Total"), light == 3);
    EXPECT_EQ(LitLights(), std::vector{light});
    ASSERT_TRUE(AdvanceUntil([] { return !InBonus(); }));
    Reply(Trigger);
    Scenes::Instance().Find("BaseGame")->FindInChildren<BareBaseGame>()->AllPlayElementsFinished();
  }
}

TEST_F(Gallowin, TheSummaryShowsTheLineBetThatOnlyTheStartingSpinHasTold) {
  Enter();
  for (const int lineBet : {750, 300}) {
    Reply(fmt::format(R"({{"Location":{{"Scene":"BaseGame"}},"NextLocation":{{"Scene":"Bonus"}},
                           "SpinResult":{{"BonusParameters":{{"BetMultiplier":{}}}}}}})",
                      lineBet));
    Reply(R"({"Location":{"Scene":"Bonus"},"NextLocation":{"Scene":"BaseGame"},
              "SpinResult":{"BonusParameters":{"PrizeValue":150}}})");
    EXPECT_EQ(At("Summary/Face/Panel/Coins/Bet/Value").Find<Label>()->Text(), std::to_string(lineBet));
  }
}

TEST_F(Gallowin, ThePromptComesWhenThePlayerHasWaitedForFiveSeconds) {
  Enter();
  ASSERT_TRUE(AdvanceUntil([this] { return cabinet.ButtonOf(DashButtonType::Spin).enabled; }));
  Advance(4.8);
  EXPECT_FALSE(Prompts());
  Advance(0.5);
  EXPECT_TRUE(Prompts());
  cabinet.Press();
  Step();
  EXPECT_FALSE(Prompts());
}

TEST_F(Gallowin, NoPromptComesToAPlayerWhoHasPressedBeforeIt) {
  Enter();
  PressWhenAsked();
  EXPECT_FALSE(AdvanceUntil(Prompts, 7));
}

TEST_F(Gallowin, APrizeOutsideTheRingEndsTheChaseWithNoLightOn) {
  Enter();
  PressWhenAsked();
  Reply(Chase(-1));
  ASSERT_TRUE(AdvanceUntil([] { return Shows("Coins"); }, 20));
  EXPECT_TRUE(LitLights().empty());
  EXPECT_TRUE(AdvanceUntil([] { return !InBonus(); }));
}

TEST_F(Gallowin, AReplyThatNamesNoPrizeEndsTheChaseToo) {
  Enter();
  PressWhenAsked();
  Reply(R"({"Location":{"Scene":"Bonus"},"NextLocation":{"Scene":"BaseGame"}})");
  EXPECT_TRUE(AdvanceUntil([] { return !InBonus(); }, 30));
}

TEST_F(Gallowin, APlayerWhoComesBackToAPlayedChaseSeesOnlyItsSummary) {
  Enter(Chase(3, 1234567), R"("PowerHitData":{"State":1})");
  ASSERT_TRUE(AdvanceUntil(InBonus));
  EXPECT_EQ(LitLights(), std::vector{0});
  ASSERT_TRUE(AdvanceUntil([] { return Shows("Jackpot/Total"); }, 6));
  EXPECT_FALSE(Shows("Coins"));
  EXPECT_EQ(LitLights(), std::vector{3});
  ASSERT_TRUE(AdvanceUntil([] { return !InBonus(); }));
  ASSERT_EQ(link.sent.size(), 1u);
  EXPECT_EQ(link.sent[0].Command(), "machine/powerHitData/set");
}

TEST_F(Gallowin, AButtonWakesInItsFirstFurtherSkinAndFallsBackOnItsOwn) {
  Author(R"(
Skinned:
  components:
    - SpriteRenderer
    - MultiSkinSpriteButton: { DefaultSkin: { Enabled: Halo }, alternateButtonSkins: [{ Enabled: Glint }] }
)");
  auto& button = Place<MultiSkinSpriteButton>("Skinned");
  const auto shown = [&] { return button.Owner().Find<SpriteRenderer>()->sprite->Name(); };
  EXPECT_EQ(shown(), "Glint");
  for (const int outside : {-1, 1}) {
    button.SetButtonSkin(0);
    button.SetButtonSkin(outside);
    EXPECT_EQ(shown(), "Halo");
  }
}

}  // namespace
}  // namespace Pelzo::Games
