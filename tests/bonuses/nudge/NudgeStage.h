#pragma once

#include <fmt/ranges.h>

#include "bonuses/nudge/NudgeReelController.h"
#include "tests/engine/FlowStage.h"
#include "tests/support/FakeCabinet.h"
#include "tests/support/FakeCasinoManager.h"
#include "tests/support/FakeServerProxy.h"
#include "tests/support/Messages.h"

namespace Pelzo::Games {

/// Five reels that can nudge, with the shared step as `Nudge`. Symbols are the letters A to E, and a "." is an empty
/// place.
class NudgeStage : public FlowStage {
 protected:
  /// Its length is no multiple of a ring's.
  static constexpr std::string_view Strip = "ABCDEBAAC.DCEDBECADE";
  static constexpr auto NudgingSymbol =
      "Symbol as NudgeSymbol: { nudgeSymbol: { nudgeAnimation: Symbol_Nudge, animationComponent: . } }";

  /// `beside` are more children of `Machine`, on one line.
  void Open(const std::string& nudgeSet = "", const std::string& beside = "",
            const std::string& symbol = NudgingSymbol) {
    if (scene) scene->Destroy();
    Build(fmt::format(Scene, nudgeSet, beside, symbol));
    std::vector<std::string> names;
    for (const char letter : Strip) names.emplace_back(1, letter);
    Controller().Initialize(3, ReelStrips(5, names), {}, std::vector<int>(5));
    Step(2);
  }

  NudgeReelController& Controller() { return At<NudgeReelController>("Machine"); }
  ReelContainer& Reels() { return Controller().Reels(); }

  /// Spins until the reels rest.
  void Land(const std::vector<int>& before, const std::vector<int>& after) {
    Controller().Spin();
    Controller().ProcessSpinResult(Received(fmt::format(R"({{"PreNudgeReelStops":[{}],"ReelStops":[{}]}})",
                                                        fmt::join(before, ","), fmt::join(after, ","))));
    ASSERT_TRUE(AdvanceUntil([this] { return !Controller().IsSpinning(); }));
  }

  /// What stands in a reel's rows, by where the symbols are.
  std::string Seen(int reelIndex) {
    const Reel& reel = *Reels().Item(reelIndex);
    std::string seen = "...";
    for (const Symbol* symbol : reel.Owner().FindAllInChildren<Symbol>()) {
      for (int row = 0; row < 3; ++row) {
        if (distance(symbol->GetTransform().WorldPosition(), reel.RowPosition(row)) < 2)
          seen[row] = symbol->SymbolName()[0];
      }
    }
    return seen;
  }

  FakeCabinet& cabinet = FakeCabinet::Install();
  FakeCasinoManager& casino = FakeCasinoManager::Install();
  FakeServerProxy& link = FakeServerProxy::Install();

 private:
  static constexpr auto Scene = R"(PaylinesForwarder: {{ components: [PaylinesForwarder] }}
SymbolAnimations: {{ components: [SymbolAnimationController: {{ animationClip: Symbol_Win }}] }}
Rules: {{ components: [GameRulesController] }}
Nudge: {{ template: ReelNudge, set: {{ {0} }} }}
Machine:
  rect: {{ size: [900, 450] }}
  components: [NudgeReelController: {{ reelContainer: Window, paylinesForwarder: PaylinesForwarder }}]
  children: {{ Window: {{ template: ReelWindow, children: {{
    Columns: {{ children: {{ Reel$i: {{ repeat: 5, template: NudgeReel3Rows, set: {{ reelIndex: $i }} }} }} }},
    Symbols: {{ children: {{ $s: {{ repeat: [A, B, C, D, E], template: ReelSymbol, components: [{2}] }} }} }} }} }},
    {1} }})";
};

}  // namespace Pelzo::Games
