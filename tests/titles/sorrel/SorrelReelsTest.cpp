#include "engine/flow/forwarders/WinsForwarder.h"
#include "engine/slot/anticipation/IAnticipationController.h"
#include "engine/slot/game/ReelController.h"
#include "engine/slot/reels/ReelContainer.h"
#include "runtime/animation/ClipPlayer.h"
#include "tests/engine/FlowStage.h"

namespace Pelzo::Games {
namespace {

/// Three reels of three rows, all of which show the same symbol.
struct SorrelReels : FlowStage {
  void OpenWith(const std::string& component) {
    Build(R"(Window:
  template: ReelWindow3x3
  components: [ReelController: { reelContainer: ., paylinesForwarder: PaylinesForwarder }, ClipPlayer: { clips: [Symbol_Long] }]
  within: { Symbols: { children: { S: { template: ReelSymbol } } } }
SymbolWindowForwarder: { components: [SymbolWindowForwarder] }
PaylinesForwarder: { components: [PaylinesForwarder] }
Wins: { components: [WinsForwarder] }
It: )" + component);
    const std::vector<std::string> strip(6, "S");
    At<ReelController>("Window").Initialize(3, {strip, strip, strip}, {{1, 1, 1}}, std::vector{0, 0, 0});
    Step();
  }

  /// A star for each symbol that plays the clip, reel by reel.
  std::string Playing(const std::string& clip) {
    std::string playing;
    for (const auto& reel : At<ReelContainer>("Window").DisplayingSymbols()) {
      for (const auto& symbol : reel) playing += symbol->Owner().Find<ClipPlayer>()->IsPlaying(clip) ? '*' : '.';
      playing += '|';
    }
    return playing;
  }

  SorrelReels() { Author("Symbol_Long: !Clip { length: 2 }"); }
};

TEST_F(SorrelReels, TheRampUpMovesTheSymbolsThatWonAndWaitsForItsLongestClip) {
  OpenWith(R"({ components: [SorrelDelayedBonusSymbolRampUp: { reelController: Window, WinsForwarder: Wins,
  symbolFrenzyClip: Symbol_Hit, gameStageFrenzyAnimation: Window, gameStageFrenzyClip: Symbol_Long }] })");
  At<WinsForwarder>("Wins").ForwardWins({{.SymbolLocations = {{0, 0}, {1, 1}, {7, 7}}}});
  Perform("It");
  EXPECT_TRUE(TookError("winCycleController  is null."));
  EXPECT_EQ(Playing("Symbol_Hit"), "*..|.*.|...|");
  Advance(1.9);
  EXPECT_EQ(finished, 0);
  Advance(0.2);
  EXPECT_EQ(finished, 1);
}

TEST_F(SorrelReels, ARampUpWithoutWinsMovesAllSymbolsUntilItIsInterrupted) {
  OpenWith("{ components: [DelayedBonusSymbolRampUp: { reelController: Window, symbolFrenzyClip: Symbol_Hit }] }");
  Perform("It");
  EXPECT_EQ(Playing("Symbol_Hit"), "***|***|***|");
  Interrupt("It", true);
  EXPECT_EQ(Playing("Symbol_Hit"), "...|...|...|");
  EXPECT_EQ(finished, 1);
}

TEST_F(SorrelReels, TheFirstHitMovesTheWholeStackAndTheSecondOnlyItself) {
  OpenWith(R"({ template: Anticipation, components: [AnticipationSmartAnimation as SorrelAnticipationSmartAnimation: {
  reelController: Window, smartAnimations: [{ symbolName: S, animationClips: [Symbol_Hit, Symbol_BigHit] }] }] })");
  for (const int reel : {0, 1}) {
    AnticipationStatus status;
    status.patternId = "Feature";
    status.reelStopWasHit = true;
    status.reelStopped = reel;
    status.reelStopRow = 2;
    status.anticipationHitCount = reel + 1;
    At<IAnticipationController>("It").EligibleReelBounced(status);
  }
  EXPECT_EQ(Playing("Symbol_Hit"), "***|...|...|");
  EXPECT_EQ(Playing("Symbol_BigHit"), "...|..*|...|");
}

}  // namespace
}  // namespace Pelzo::Games
