#pragma once

#include "engine/flow/forwarders/WinsForwarder.h"
#include "engine/slot/wins/WinCycleController.h"
#include "runtime/text/ITextSink.h"
#include "tests/engine/FlowStage.h"

namespace Pelzo::Games {

/// Notes the name of each win that it is to animate, and "." for a stop. Only the win "Long" has a length.
struct ProbeSymbolAnimations : Component, ISymbolAnimationController {
  void SetSymbolWindow(const SymbolGrid&) override {}
  void AnimateSymbols(const std::vector<SymbolLocation>&, const std::string& winName) override {
    FlowJournal::Instance().Note(winName);
  }
  void StopAnimations(bool) override { FlowJournal::Instance().Note("."); }
  float GetSymbolAnimationDuration(const std::string&, int, const std::string& winName) const override {
    return winName == "Long" ? 3 : -1;
  }
};
inline const bool symbolProbeRegistered = (ClassInfo::Register(ClassOf<ProbeSymbolAnimations>()), true);

/// For what shows a spin's wins. Its scenes have a forwarder on the object "Wins".
class WinStage : public FlowStage {
 protected:
  /// Three alike along the top row.
  static IWinData LineWin(const std::string& name, int line, std::int64_t pay, int multiplier = 1) {
    return {.WinType = WinType::LineWin,
            .WinName = name,
            .WinIndex = line,
            .AwardValue = pay,
            .PayMultiplier = multiplier,
            .SymbolLocations = {{0, 0}, {1, 0}, {2, 0}}};
  }
  static IWinData ScatterWin(const std::string& name, std::int64_t pay, std::vector<SymbolLocation> cells) {
    return {.WinType = WinType::ScatterWin, .WinName = name, .AwardValue = pay, .SymbolLocations = std::move(cells)};
  }

  void Win(const WinList& wins) { At<WinsForwarder>("Wins").ForwardWins(wins); }
  std::string TextOf(std::string_view path) { return At<ITextSink>(path).Text(); }
};

}  // namespace Pelzo::Games
