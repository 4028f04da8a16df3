#pragma once

#include <fmt/ranges.h>

#include "engine/slot/game/ReelController.h"
#include "tests/engine/SoundStage.h"
#include "tests/support/FakeCabinet.h"
#include "tests/support/FakeCasinoManager.h"
#include "tests/support/Messages.h"

namespace Pelzo::Games {

/// Five reels over the strip "WWWAAAJAJAAA", and three straight lines. A test gives them a title's classes.
class TitleReels : public SoundStage {
 protected:
  /// `TestWindow` builds on `PlainWindow`, and the objects stand beside it.
  void Open(const std::string& testWindow, const std::string& objects) {
    Author(R"(PlainWindow: !Fragment
  template: ReelWindow5x3
  set: { Sounds.symbolWindowForwarder: SymbolWindowForwarder }
  children: { Symbols: { children: { $s: { repeat: [W, A, J], template: ReelSymbol, set: { sprite: Symbol_Coin } } } } }
TestWindow: !Fragment
  template: PlainWindow
)" + testWindow);
    BuildLoaded(
        R"(SymbolWindowForwarder: { components: [SymbolWindowForwarder: { symbolWindowDimensions: [3, 3, 3, 3, 3] }] }
PaylinesForwarder: { components: [PaylinesForwarder] }
Machine: { components: [ReelController: { reelContainer: Window, paylinesForwarder: PaylinesForwarder }] }
Window: { template: TestWindow }
)" + objects);

    const INetworkData info = Received(fmt::format(
        R"({{"Reels":{{"Rows":3,"Strips":{{"0":{0},"1":{0},"2":{0},"3":{0},"4":{0}}}}},
            "Paylines":{{"Count":3,"Patterns":{{"0":[0,0,0,0,0],"1":[1,1,1,1,1],"2":[2,2,2,2,2]}}}}}})",
        R"(["W","W","W","A","A","A","J","A","J","A","A","A"])"));
    Controller().ProcessSceneInfo(info["Reels"], info["Paylines"], std::vector<int>(5, 3));
    for (const char* name : {"SymbolWindowForwarder", "PaylinesForwarder"}) At<IDataForwarder>(name).ForwardData(info);
    Step(3);
  }

  ReelController& Controller() { return At<ReelController>("Machine"); }

  /// A stop names the top row.
  void SpinTo(const std::vector<int>& stops) {
    Controller().Spin();
    const INetworkData spin = Received(fmt::format(R"({{"SpinResult":{{"ReelStops":[{}]}}}})", fmt::join(stops, ",")));
    At<IDataForwarder>("SymbolWindowForwarder").ForwardData(spin);
    Controller().ProcessSpinResult(spin["SpinResult"]);
  }
  void Settle() {
    ASSERT_TRUE(AdvanceUntil([this] { return !Controller().Reels().IsSpinUnderWay(); }));
  }

  FakeCabinet& cabinet = FakeCabinet::Install();
  FakeCasinoManager& casino = FakeCasinoManager::Install();
};

}  // namespace Pelzo::Games
