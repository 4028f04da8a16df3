#include "engine/flow/conditions/ConditionalBase.h"
#include "engine/flow/data/IDataForwarder.h"
#include "engine/flow/forwarders/BetInfoForwarder.h"
#include "engine/flow/forwarders/WinsForwarder.h"
#include "tests/engine/FlowStage.h"
#include "tests/engine/slot/reels/FakeReels.h"
#include "tests/support/Messages.h"

namespace Pelzo::Games {
namespace {

class Conditions : public FlowStage {
 protected:
  /// Its changes go into the journal as "true" and "false".
  IConditional& Use(const std::string& condition) {
    Build(R"(Yes: { components: [SetableCondition: true] }
No: { components: [SetableCondition] }
Lamp: { components: [ObjectActiveConditional] }
Wins: { components: [WinsForwarder] }
Bet: { components: [BetInfoForwarder] }
Reels: { components: [FakeReels] }
Place: { components: [GenericDataForwarder: [{ paths: Location\Scene, type: String }]] }
It: { components: [)" +
          condition + "] }");
    auto& it = At<IConditional>("It");
    it.ConditionChangedEvent += [](bool passes) { FlowJournal::Instance().Note(fmt::to_string(passes)); };
    return it;
  }
  void Win(const WinList& wins) { At<WinsForwarder>("Wins").ForwardWins(wins); }
};

TEST_F(Conditions, AGroupingCountsEmptyListsAndEntriesInItsFavour) {
  const std::pair<std::string, std::string> cases[] = {{"", "All Any None"},  {"Yes, Yes", "All Any"},
                                                       {"Yes, No", "Any"},    {"No, No", "None"},
                                                       {"No, ~", "Any None"}, {"Yes, ~", "All Any"}};
  for (const auto& [members, passing] : cases) {
    for (const std::string mode : {"All", "Any", "None"}) {
      const auto& it =
          Use("ConditionalGrouping: { conditionComponents: [" + members + "], groupingPassRequirement: " + mode + " }");
      EXPECT_EQ(it.Passes(), passing.find(mode) != passing.npos) << mode << " of " << members;
    }
  }
}

TEST_F(Conditions, AChangeIsToldOnceThroughGroupingsAndInversions) {
  Use("InvertConditional: { conditionalToInvertComponent: { ConditionalGrouping: [No, Lamp] } }");
  At<SetableCondition>("No").SetPasses(true);
  At<SetableCondition>("No").SetPasses(true);
  At("Lamp").SetActive(false);
  At<SetableCondition>("No").SetPasses(false);
  EXPECT_EQ(Journal(), "false true");
  EXPECT_TRUE(Use("InvertConditional").Passes());
}

TEST_F(Conditions, AGroupingAsksTheReelsAnewEachTime) {
  const auto& it =
      Use("ConditionalGrouping: [ReelContainerStateCondition: "
          "{ reelContainer: Reels, stateToCompare: [Spinning, Winding], comparisionType: HasAny }]");
  At<FakeReels>("Reels").Show({{"A"}, {"B"}});
  EXPECT_FALSE(it.Passes());
  At<FakeReels>("Reels").Start();
  EXPECT_TRUE(it.Passes());
  EXPECT_EQ(Journal(), "true");
}

TEST_F(Conditions, TheReelsStateIsComparedAsASet) {
  const std::pair<std::string, bool> cases[] = {{"Spinning", false},
                                                {"[Spinning, Stopped]", true},
                                                {"Spinning, comparisionType: Has", true},
                                                {"[Spinning, Winding], comparisionType: Has", false},
                                                {"Spinning, invertResult: true", true}};
  for (const auto& [fields, passes] : cases) {
    const auto& it = Use("ReelContainerStateCondition: { reelContainer: Reels, stateToCompare: " + fields + " }");
    auto& reels = At<FakeReels>("Reels");
    reels.Show({{"A"}, {"B"}});
    reels.Start();
    reels.Stop(0);
    EXPECT_EQ(it.Passes(), passes) << fields;
  }
}

TEST_F(Conditions, AWinMustMatchInNameTypeAndCount) {
  const auto& it =
      Use("WinCondition: { winsForwarder: Wins, wins: [{ winName: SC, winType: ScatterWin, numRequiredSymbols: 3 }] }");
  const auto win = [](WinType type, const char* name, int count) {
    return IWinData{.WinType = type, .WinName = name, .SymbolLocations = std::vector<SymbolLocation>(count)};
  };
  Win({win(WinType::LineWin, "SC", 3), win(WinType::ScatterWin, "A", 3), win(WinType::ScatterWin, "SC", 4)});
  EXPECT_FALSE(it.Passes());
  Win({{}, win(WinType::ScatterWin, "SC", 3)});
  EXPECT_EQ(Journal(), "true");

  Use("WinCondition: { winsForwarder: Wins, anyWinPresent: true }");
  Win({IWinData()});
  Win({});
  EXPECT_EQ(Journal(), "true false");
}

TEST_F(Conditions, AThresholdNeedsABetAndAWholeMultipleOfIt) {
  for (const bool total : {true, false}) {
    const auto& it =
        Use(fmt::format("WinThresholdCondition: {{ winsForwarder: Wins, betForwarder: Bet, threshold: 10, "
                        "thresholdType: {} }}",
                        total ? "TotalWin" : "LineWin"));
    Win({{.AwardValue = 250}, {.AwardValue = 250}});
    EXPECT_FALSE(it.Passes());
    At<BetInfoForwarder>("Bet").ForwardParsedData({.CreditsPerLine = 25, .TotalWager = 50});
    Win({{.AwardValue = 249}, {.AwardValue = total ? 250 : 249}});
    EXPECT_EQ(Journal(), "true false");
  }
}

TEST_F(Conditions, ThePreviousSceneStandsUntilASpinNamesAnother) {
  Use("PreviousSceneConditional: { dataForwarder: Place, previousScene: Wheel }");
  for (const char* spin : {R"({"Location":{"Scene":"Wheel"}})", "{}", R"({"Location":{"Scene":"Base"}})"}) {
    At<IDataForwarder>("Place").ForwardData(Received(spin));
    FlowJournal::Instance().Note(".");
  }
  EXPECT_EQ(Journal(), "true . . false .");
}

}  // namespace

}  // namespace Pelzo::Games
