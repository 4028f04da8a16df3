#include "tests/engine/FlowStage.h"
#include "tests/support/FakeCabinet.h"
#include "tests/support/Gestures.h"
#include "titles/falcrest/VerticalPaytableDragComponent.h"

namespace Pelzo::Games {
namespace {

/// Twelve rows, 50 apart, of which the third is at the centre to begin with. The row "A.n" is the nth.
class PayScroll : public FlowStage {
 protected:
  PayScroll() {
    std::string rows;
    for (int row = 0; row < 12; ++row) rows += fmt::format("{{ WinName: A.{0}, Animation: Row{0} }}, ", row);
    Build(R"(Camera: { components: [Camera] }
Wins: { components: [WinsForwarder] }
Arrow$a: { repeat: [Up, Down], at: [400, 100], step: [0, -200], rect: { size: [80, 80] }, components: [Image, ImageButton] }
Idle: { components: [FalcrestMinigameAutospinner] }
Table:
  components:
    - BoxCollider: { size: [200, 2000] }
    - VerticalPaytableDragComponent:
        { Camera: Camera, winsForwarder: Wins, MaxScrollDistance: 350, centeredItemYOffset: 0, upArrow: ArrowUp,
          downArrow: ArrowDown, WinAnimationClip: { length: 1 }, winsByName: [)" +
          rows + R"(] }
  children: { Row$i: { repeat: 12, at: [0, 100], step: [0, -50], components: [ClipPlayer] } })");
    Advance(0.1);
  }

  int CentredRow() { return std::lround(At("Table").GetTransform().position.y / 50) + 2; }

  void Win(std::initializer_list<int> symbolCounts) {
    WinList wins;
    for (const int count : symbolCounts) {
      wins.push_back({.WinName = "A", .SymbolLocations = std::vector<SymbolLocation>(count)});
    }
    At<WinsForwarder>("Wins").ForwardWins(wins);
    Perform("Table");
  }
};

TEST_F(PayScroll, TheArrowsPageByThreeRowsAndHideAtTheEnds) {
  for (const auto& [arrow, rows] : {std::pair{"ArrowDown", std::array{5, 8, 9}}, {"ArrowUp", {6, 3, 2}}}) {
    for (const int row : rows) {
      Tap(At(arrow));
      Advance(2);
      EXPECT_EQ(CentredRow(), row);
    }
    EXPECT_FALSE(At(arrow).IsActive());
  }
}

TEST_F(PayScroll, ItScrollsToTheFirstWinAsFarAsItCanAndThenFinishes) {
  for (const auto& [first, row] : {std::pair{4, 4}, {11, 9}}) {
    finished = 0;
    Win({first, 7});
    Advance(1);
    EXPECT_EQ(finished, 0);
    Advance(2);
    EXPECT_EQ(CentredRow(), row);
    EXPECT_EQ(finished, 1);
  }
}

TEST_F(PayScroll, ADragTakesTheTableFromAWinWithoutHoldingItsChainUp) {
  Win({11});
  Drag(Spot(At("Table")), Spot(At("Table")).point + Vec2(0, 20), 4);
  EXPECT_EQ(finished, 1);
  Advance(3);
  EXPECT_LT(CentredRow(), 5);
}

TEST_F(PayScroll, AResetTakesItToTheTopFromWhateverScrollsItAndTheArrowsGoOnFromThere) {
  const auto byWin = [this] { Win({11}); };
  const auto byArrow = [this] { Tap(At("ArrowDown")); };
  for (const std::function<void()>& scroll : {std::function<void()>(byWin), std::function<void()>(byArrow)}) {
    scroll();
    Advance(0.3);
    EXPECT_GT(CentredRow(), 2);
    At<VerticalPaytableDragComponent>("Table").ResetScrollPosition();
    Advance(2);
    EXPECT_EQ(CentredRow(), 2);
    EXPECT_EQ(finished, 1) << "The win's chain waits no longer.";
  }
  Tap(At("ArrowDown"));
  Advance(2);
  EXPECT_EQ(CentredRow(), 5);
}

TEST_F(PayScroll, ASpinWithoutARowFinishesAtOnce) {
  Win({});
  Win({12});
  EXPECT_EQ(finished, 2);
  EXPECT_TRUE(TookError("Win name, A.12, is not configured"));
}

TEST_F(PayScroll, AMiniGameSpinsByItselfAfterHalfAMinuteUnlessThePlayerDid) {
  FakeCabinet& cabinet = FakeCabinet::Install();
  Perform("Idle");
  Advance(29);
  Interrupt("Idle", true);
  Perform("Idle");
  Advance(29);
  EXPECT_EQ(cabinet.gameAutoPlay, std::nullopt);
  Advance(2);
  EXPECT_EQ(cabinet.gameAutoPlay, true);
}

}  // namespace
}  // namespace Pelzo::Games
