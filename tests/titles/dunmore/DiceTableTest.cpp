#include "tests/engine/FlowStage.h"
#include "tests/support/FakeCabinet.h"
#include "tests/support/Messages.h"
#include "titles/dunmore/DunmoreController.h"
#include "titles/dunmore/DunmorePaysController.h"
#include "titles/dunmore/DunmoreSceneController.h"
#include "titles/dunmore/DunmoreWinCycleController.h"

#include "runtime/text/Label.h"

namespace Pelzo::Games {

namespace {

struct DiceTable : FlowStage {
  DiceTable() {
    Build(R"(Data: { components: [DunmoreWindowForwarder: [2, 1], WinsForwarder, DunmorePaysForwarder] }
Die$i:
  repeat: 3
  components: [DunmoreDie: { suitFront: Suit, valueFront: Rank }]
  children: { Suit: { components: [SpriteRenderer] }, Rank: { components: [SpriteRenderer] } }
Dice:
  components:
    - DunmoreController:
        dunmore: [Die0, Die1, Die2]
        dunmoreWindowForwarder: Data
        diceSuits: [Halo, Halo, Glint, Glint]
        diceValues: [Halo, Halo, Halo, Halo, Halo, Halo, Halo, Halo, Halo, Halo, Halo, Halo, Glint]
    - DunmoreRollController: .
Box$i:
  repeat: 2
  active: false
  components: [PokerWinBox: { payLabelText: Hand, payValueText: Pay, diceWinArray: [Die$i] }]
  children: { $l: { repeat: [Hand, Pay], components: [Label: { font: Lato-Heavy }] } }
Hands: { components: [DunmoreWinCycleController: { winsForwarder: Data, diceWinBoxes: Box*, diceOffsetZPosition: -9 }] }
Scene:
  active: false
  components: [DunmoreSceneController: { sceneName: Table, dunmoreController: Dice, winCycleController: Hands, preRollDelay: Shake }]
Shake: { components: [ProbeStep] }
$l: { repeat: [Flush, Bet], components: [Label: { font: Lato-Heavy }] }
Pays: { components: [DunmorePaysController: { dunmorePaysForwarder: Data, dunmorePays: { Flush: [Flush] }, betAmountChiclets: [Bet] }] })");
  }

  void Roll(const std::string& rows) {
    At<DunmoreWindowForwarder>("Data").ForwardData(Received(R"({"SpinResult":{"SymbolWindow":)" + rows + "}}"));
  }
  /// Each die's colour, and whether its suit is of the later two and its rank the highest.
  std::string Faces() {
    std::string faces;
    for (const std::string die : {"Die0", "Die1", "Die2"}) {
      const auto &suit = At<PictureSink>(die + "/Suit"), &rank = At<PictureSink>(die + "/Rank");
      const auto mark = [](const PictureSink& sink) {
        return !sink.sprite ? '?' : sink.sprite->Name() == "Glint" ? '+' : '-';
      };
      faces += fmt::format("{}{}{} ", rank.color.r > 0 ? 'r' : 'b', mark(suit), mark(rank));
    }
    return faces;
  }
  std::string Text(std::string_view path) { return At<Label>(path).Text(); }

  FakeCabinet& cabinet = FakeCabinet::Install();
};

TEST_F(DiceTable, TheRollWaitsForItsCardsAndPassesOverThoseThatNoDeckHas) {
  Perform("Dice");
  Advance(1);
  EXPECT_EQ(finished, 0);
  Roll(R"({"0": [0, 13], "1": [38]})");
  Step(3);
  EXPECT_EQ(finished, 1);
  EXPECT_EQ(Faces(), "b-- r-- r++ ");

  Roll(R"({"0": [51, -1], "1": [52, 7]})");
  Perform("Dice");
  EXPECT_EQ(Faces(), "b++ r-- r++ ");
  for (const char* card : {"got -1", "got 52", "got 7"}) EXPECT_TRUE(TookError(card));
}

TEST_F(DiceTable, AllHandsShowAtOnceWithTheBestOfEachLineUntilTheyAreHidden) {
  const auto hand = [](const char* name, int line, int pay) {
    return IWinData{.WinType = WinType::LineWin, .WinName = name, .WinIndex = line, .AwardValue = pay};
  };
  At<WinsForwarder>("Data").ForwardWins(
      {hand("Flush", 0, 50), hand("Pair", 0, 5000), hand("Odd", 1, 7), hand("Flush", 9, 1)});
  Perform("Hands");
  Step(3);
  EXPECT_EQ(finished, 1);
  EXPECT_EQ(Text("Box0/Hand") + Text("Box0/Pay") + Text("Box1/Hand"), "PAIR OF Js/Qs/Ks/As5,000Odd");
  EXPECT_EQ(At("Die1").GetTransform().position.z, -9);

  At<DunmoreWinCycleController>("Hands").HideAllWinBoxes();
  EXPECT_FALSE(At("Box0").IsActive());
  EXPECT_EQ(At("Die1").GetTransform().position.z, 0);
}

TEST_F(DiceTable, ARollTakesTheHandsOfTheLastOneAway) {
  const auto showsHand = [this] { return Perform("Hands"), Step(3), At("Box0").IsActive(); };
  At<WinsForwarder>("Data").ForwardWins({{.WinType = WinType::LineWin, .WinName = "Flush", .AwardValue = 50}});
  EXPECT_TRUE(showsHand());
  At<DunmoreSceneController>("Scene").PerformPlay();
  EXPECT_FALSE(At("Box0").IsActive());
  EXPECT_FALSE(showsHand());
}

TEST_F(DiceTable, ARollThatWasRefusedMakesWayForTheNext) {
  auto& scene = At<DunmoreSceneController>("Scene");
  EXPECT_TRUE(scene.PerformPlay());
  EXPECT_FALSE(scene.PerformPlay()) << "It waits for its cards.";
  scene.UpdateData(Received(R"({"command": "machine/spin", "data": {}})"));
  EXPECT_TRUE(TookError("has no \"SymbolWindow\""));
  EXPECT_TRUE(scene.PerformPlay());
  EXPECT_EQ(Journal(), "+Shake -Shake +Shake");
}

TEST_F(DiceTable, TheScheduleFollowsTheBetExactlyAndASecondTableReplacesTheFirst) {
  const auto inform = [&](int pay) {
    At<DunmorePaysForwarder>("Data").ForwardData(Received(fmt::format(
        R"({{"PokerPaysTable": {{"Flush": {}}}, "BetStops": [{{"perLine": 1500}}, {{"perLine": 16777217}}]}})", pay)));
  };
  cabinet.BetIndexChangedEvent(1, false);
  inform(3);
  EXPECT_EQ(Text("Flush"), "50,331,651");
  inform(4);
  cabinet.BetIndexChangedEvent(0, false);
  cabinet.BetIndexChangedEvent(2, false);
  EXPECT_EQ(Text("Flush") + " " + Text("Bet"), "6,000 1.5K");
}

}  // namespace

}  // namespace Pelzo::Games
