#include "engine/slot/wins/symbols/SymbolAnimationController.h"
#include "runtime/animation/ClipPlayer.h"
#include "tests/engine/slot/reels/FakeReels.h"
#include "tests/engine/slot/wins/WinStage.h"

namespace Pelzo::Games {
namespace {

/// One reel shows the symbols K and Q.
class WinningSymbols : public WinStage {
 protected:
  WinningSymbols() {
    Author(R"(
Nod: !Clip { tracks: { Face.position.x: { 0: 10, 1: 20 } } }
Dance: !Clip { tracks: { Face.position.x: { 0: 30, 2: 40 } } }
Cheer: !Clip { tracks: { Face.position.x: { 0: 50, 3: 60 } } }
Winner:
  components: [Symbol, ClipPlayer: [Dance], ParticlePlayer: { system: Sparks }]
  children: { Face: {}, Sparks: { active: false, components: [ParticleSystem] } })");
    Build(
        R"(Reels: { components: [FakeReels], children: { Reel0: { children: { K: { template: Winner }, Q: { template: Winner } } } } }
Step: { components: [DelayedSymbolAnimations: { ReelContainer: Reels, Symbols: [K], AnimationClip: Dance }] }
Symbols:
  components:
    - ParticleWinAnimation:
        delayParticleEffectByTime: 0.5
        animationClip: Nod
        symbolAnimationEntries:
          - { winName: Free, symbolCount: 2, winAnimation: Cheer }
          - { symbolName: K, winAnimation: Dance })");
    Symbols().SetSymbolWindow(At<FakeReels>("Reels").DisplayingSymbols());
  }
  SymbolAnimationController& Symbols() { return At<SymbolAnimationController>("Symbols"); }
  Object& King(const std::string& part = "") { return At("Reels/Reel0/K" + part); }
  std::string ClipOf(const std::string& symbol) {
    const auto& player = At<ClipPlayer>("Reels/Reel0/" + symbol);
    for (const char* clip : {"Nod", "Dance", "Cheer"}) {
      if (player.IsPlaying(clip)) return clip;
    }
    return "";
  }
};

TEST_F(WinningSymbols, EachPlaysTheFirstEntryThatFitsOrElseTheDefault) {
  const std::tuple<const char*, std::vector<SymbolLocation>, const char*> cases[] = {
      {"FreeGames", {{0, 0}, {0, 1}}, "Cheer/Cheer"},
      {"FreeGames", {{0, 0}}, "Dance/"},
      {"Line", {{0, 0}, {0, 1}, {0, 2}, {-1, 9}}, "Dance/Nod"},
  };
  for (const auto& [win, cells, expected] : cases) {
    Symbols().AnimateSymbols(cells, win);
    EXPECT_EQ(ClipOf("K") + "/" + ClipOf("Q"), expected);
    Symbols().StopAnimations(false);
  }
  EXPECT_EQ(Symbols().GetSymbolAnimationDuration("K", 2, "Free"), 3);
  EXPECT_EQ(Symbols().GetSymbolAnimationDuration("K", 3, "Free"), 2);
  EXPECT_EQ(Symbols().GetSymbolAnimationDuration("Q", 3, "Free"), -1);
}

TEST_F(WinningSymbols, AStopPutsThemBackAsTheyWereAndBeforeASpinNoneCanStartAgain) {
  Symbols().AnimateSymbols({{0, 0}}, "Line");
  Advance(1);
  EXPECT_EQ(King().GetTransform().position.z, -500);
  EXPECT_TRUE(King("/Sparks").IsActive());

  Symbols().StopAnimations(true);
  Symbols().AnimateSymbols({{0, 0}}, "Line");
  Advance(1);
  EXPECT_EQ(King().GetTransform().position.z, 0);
  EXPECT_EQ(King("/Face").GetTransform().position.x, 30);
  EXPECT_FALSE(King("/Sparks").IsActive());
}

TEST_F(WinningSymbols, ParticlesThatAreStillDueNeverComeAfterAStop) {
  Symbols().AnimateSymbols({{0, 0}}, "Line");
  Advance(0.4);
  Symbols().StopAnimations(false);
  Advance(1);
  EXPECT_FALSE(King("/Sparks").IsActive());
}

TEST_F(WinningSymbols, AStepAnimatesTheSymbolsOfSomeNamesAndWaitsForThem) {
  const auto x = [this] { return King("/Face").GetTransform().position.x; };
  Perform("Step");
  EXPECT_EQ(ClipOf("K") + "/" + ClipOf("Q"), "Dance/");
  Advance(1.9);
  EXPECT_EQ(finished, 0);
  Advance(0.2);
  EXPECT_EQ(finished, 1);

  Perform("Step");
  Advance(1);
  EXPECT_NEAR(x(), 35, 0.5);
  Interrupt("Step", true);
  EXPECT_EQ(x(), 40);
  EXPECT_EQ(finished, 2);
}

}  // namespace
}  // namespace Pelzo::Games
