#include "engine/slot/rules/GameRulesController.h"
#include "tests/engine/slot/wins/WinStage.h"
#include "tests/support/FakeCabinet.h"

namespace Pelzo::Games {
namespace {

/// Three orange lines over three reels of two rows. A win shows for a second.
class WinCycles : public WinStage {
 protected:
  void BuildCycle(const std::string& fields = "") {
    if (scene) scene->Destroy();
    Build(R"(Wins: { components: [WinsForwarder] }
Symbols: { components: [ProbeSymbolAnimations] }
Rules: { components: [GameRulesController] }
Bonus: { template: Condition }
Line$i: { repeat: 3, active: false, components: [LineRenderer: { color: "#FF8000" }, Payline: { winBoxes: [Own0, Own1] }] }
Own$i: { repeat: 2, active: false, components: [LineRenderer] }
Box$i: { repeat: 6, active: false, components: [LineRenderer] }
Plate: { active: false, rect: { size: [100, 20] }, components: [Label: { font: Lato-Heavy }] }
Lines:
  rect: { size: [200, 200] }
  components:
    - PaylineContainer: { paylines: [Line0, Line1, Line2], winBoxes: [Box0, Box1, Box2, Box3, Box4, Box5], reelHeight: 2 }
    - LineWinMessage: { winCycleController: Cycle, paylineContainer: ., plate: Plate, label: Plate }
OneWin: { components: [DelayedWinCycleIteration: { winCycleController: Cycle, waitForPopup: true }] }
Clear:
  components:
    - DelayedInterruptWinCycle:
        { winCycleController: Cycle, paylineContainer: Lines, symbolAnimationController: Symbols }
Cycle:
  components:
    - WinCycleController:
        { symbolAnimationControllerComponent: Symbols, paylineContainer: Lines, winsForwarder: Wins, winDisplayTime: 1,
          bonusWinNames: [Free], bonusInitiationCycleConditionComponent: Bonus, )" +
          fields + " }");
    Step();
    messages.clear();
    Cycle().WinDisplayed += {this, [this](const std::string& text, int) { messages.push_back(text); }};
    Journal();
  }
  WinCycleController& Cycle() { return At<WinCycleController>("Cycle"); }
  /// The names of the lines and boxes that are in sight.
  std::string Lit() {
    std::string names;
    for (const LineRenderer* line : scene->FindAllInChildren<LineRenderer>()) {
      if (line->Owner().IsActive()) names += (names.empty() ? "" : " ") + line->Owner().Name();
    }
    return names;
  }

  FakeCabinet& cabinet = FakeCabinet::Install();
  std::vector<std::string> messages;
};

TEST_F(WinCycles, TheBestWinComesFirstAndTheStepEndsWithTheFirstPassWhileTheCycleGoesOn) {
  BuildCycle();
  Win({LineWin("A", 0, 100), LineWin("B", 1, 500), LineWin("Long", 2, 500)});
  Perform("Cycle");
  EXPECT_FALSE(Cycle().StartWinCycle());
  Advance(4.8);
  EXPECT_EQ(Journal(), "B . Long . A");
  EXPECT_EQ(finished, 0);
  Advance(0.5);
  EXPECT_EQ(Journal(), ". B");
  EXPECT_EQ(finished, 1);

  Cycle().StopWinCycle();
  Advance(5);
  EXPECT_EQ(Journal(), "");
}

TEST_F(WinCycles, ALinesPlateRisesAboveTheBannerWhileTheWinIsCounted) {
  BuildCycle();
  const float& height = scene->FindChild("Plate")->GetTransform().position.y;
  const float resting = height;
  cabinet.WinRollupStartedEvent(2);
  EXPECT_GT(height, resting);
  cabinet.WinRollupCompleteEvent(false);
  EXPECT_EQ(height, resting);
}

TEST_F(WinCycles, ALinesPlateKeepsClearOfWhatWins) {
  // Two cells that win, and the plate: at the foot, at the head, at a side of either, and where there is no room.
  const std::tuple<Vec2, Vec2, Vec2> cases[] = {
      {{0, 50}, {0, 50}, {0, 0}},       {{0, -50}, {0, 0}, {0, 186}},     {{-70, -50}, {-70, 50}, {50, 0}},
      {{70, -50}, {-70, 50}, {-50, 0}}, {{0, -50}, {-70, 50}, {50, 186}}, {{0, -50}, {0, 50}, {0, 200}},
  };
  for (const auto& [cell, otherCell, plate] : cases) {
    BuildCycle();
    At("Own0").GetTransform().position = {cell.x, cell.y, 0};
    At("Own1").GetTransform().position = {otherCell.x, otherCell.y, 0};
    Win({LineWin("A", 0, 100)});
    Perform("Cycle");
    const Vec3& position = At("Plate").GetTransform().position;
    EXPECT_EQ(Vec2(position.x, position.y), plate);
  }
}

TEST_F(WinCycles, ItsSettingsShapeTheFirstSeconds) {
  const std::pair<const char*, const char*> cases[] = {
      {"", "A . Long"},
      {"winToggleCount: 1", "A . A . Long"},
      {"overrideWinDisplayTime: false", "A . Long . A"},
      {"delayBetweenWins: 2", "A ."},
      {"allPaylinesDisplayTime: 2", "A"},
      {"loopSymbolAnimations: true", "A Long"},
  };
  for (const auto& [fields, expected] : cases) {
    BuildCycle(fields);
    Win({LineWin("A", 0, 9), LineWin("Long", 1, 5)});
    Perform("Cycle");
    Advance(2.5);
    EXPECT_EQ(Journal(), expected) << fields;
  }
}

TEST_F(WinCycles, ALineWinLightsItsLineAndAScatterWinItsCellsAndWhatLiesOutsideIsPassedOver) {
  BuildCycle("allPaylinesDisplayTime: 1");
  Win({LineWin("A", 2, 9), ScatterWin("S", 8, {{0, 1}, {2, 0}, {0, 2}, {7, 0}, {-1, 0}}), LineWin("B", 1, 7),
       LineWin("C", 99, 6)});
  Perform("Cycle");
  Advance(0.5);
  for (const char* expected : {"Line1 Line2", "Line2 Own0 Own1", "Box1 Box4", "Line1 Own0 Own1", ""}) {
    EXPECT_EQ(Lit(), expected);
    Advance(1);
  }
  EXPECT_EQ(finished, 1);
}

TEST_F(WinStage, ALineThatIsShownByAnOffsetComesBackHiddenWithItsScene) {
  Build(R"(Line: { components: [LineRenderer, Payline: { enableOffset: [0, 0, -5] }] }
Lines: { components: [PaylineContainer: [Line]] })");
  Step();
  for (int visit = 0; visit < 2; ++visit) {
    EXPECT_TRUE(At<PaylineContainer>("Lines").ShowAllPaylines());
    EXPECT_EQ(At("Line").GetTransform().position.z, -5);
    scene->SetActive(false);
    scene->SetActive(true);
    EXPECT_EQ(At("Line").GetTransform().position.z, 0);
  }
}

TEST_F(WinCycles, AScatterWinHasAMessageTooButThePlateShowsOnlyLinesAndGroupsTheirCoins) {
  BuildCycle();
  IWinData tripled = LineWin("A", 2, 30'000'000, 3);
  tripled.BaseValue = 10'000'000;
  Win({tripled, ScatterWin("S", 5, {{0, 0}}), LineWin("C", 2, 900, 3), LineWin("B", 0, -1)});
  Perform("Cycle");
  EXPECT_EQ(TextOf("Plate"), "<color=#FF8000FF>LINE 3 PAYS 10,000,000 X 3</color>");
  Advance(2.5);
  EXPECT_FALSE(At("Plate").IsActive());
  Advance(1);
  EXPECT_THAT(messages,
              testing::ElementsAre("<color=#FF8000FF>LINE 3 PAYS 10000000 X 3</color>",
                                   "<color=#FF8000FF>LINE 3 PAYS 900</color>", "<color=#FF8000FF>LINE 1 PAYS 5</color>",
                                   "<color=#FF8000FF>LINE 1</color>"));
  EXPECT_EQ(TextOf("Plate"), messages.back());
}

TEST_F(WinCycles, BeforeABonusOnlyItsWinIsShown) {
  const std::tuple<const char*, const char*, const char*> cases[] = {
      {"", "Free . Free . Free", "Box0"},
      {"showPaylineAndBoxesForBonusInit: false, loopBonusInitiatedSymbolAnimations: true", "Free Free Free", ""},
      {"playInitiationThenLoop: true, bonusInitiationWinNamePostfix: In", "FreeIn . Free . Free", "Box0"},
  };
  for (const auto& [fields, animations, lit] : cases) {
    BuildCycle(fields);
    Condition("Bonus").Set(true);
    Win({LineWin("A", 0, 100), ScatterWin("Free", 0, {{0, 0}})});
    Perform("Cycle");
    Advance(2.5);
    EXPECT_EQ(Journal(), animations) << fields;
    EXPECT_EQ(Lit(), lit) << fields;
    EXPECT_EQ(std::exchange(finished, 0), 1) << fields;
  }
}

TEST_F(WinCycles, ASecondStartTakesThePlaceOfTheRunningCycle) {
  BuildCycle();
  Win({LineWin("A", 0, 9), LineWin("B", 1, 5)});
  Perform("Cycle");
  Advance(3.5);
  ASSERT_TRUE(Cycle().StartWinCycle());
  EXPECT_EQ(Lit(), "Line0 Own0 Own1");
  Journal();
  Advance(1.8);
  EXPECT_EQ(Journal(), ". B");
}

TEST_F(WinCycles, AStepShowsJustOneWinAfterAPopupAndAnotherClearsAll) {
  BuildCycle();
  Win({LineWin("A", 0, 9), LineWin("B", 1, 5)});
  Perform("OneWin");
  Advance(2);
  EXPECT_EQ(Journal(), "");
  cabinet.EnableDash();
  Advance(3);
  EXPECT_EQ(Journal(), "A .");
  EXPECT_EQ(finished, 1);

  Perform("Cycle");
  Perform("Clear");
  EXPECT_EQ(Lit(), "");
  Perform("Cycle");
  EXPECT_EQ(Journal(), "A .");
  EXPECT_EQ(finished, 4);
}

TEST_F(WinCycles, NoChainIsLeftWaitingWhenThereAreNoWinsOrTheRulesClearThem) {
  BuildCycle("gameRulesController: Rules");
  Perform("Cycle");
  EXPECT_EQ(finished, 1);

  for (const bool bonus : {false, true}) {
    finished = 0;
    Condition("Bonus").Set(bonus);
    Win({LineWin("Free", 0, 9), LineWin("B", 1, 5)});
    Perform("Cycle");
    At<GameRulesController>("Rules").Opened();
    Advance(5);
    EXPECT_EQ(Journal(), "Free .");
    EXPECT_EQ(Lit(), "");
    EXPECT_EQ(finished, 1);
  }
}

}  // namespace
}  // namespace Pelzo::Games
