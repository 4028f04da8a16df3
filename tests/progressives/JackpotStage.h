#pragma once

#include <fmt/ranges.h>

#include "progressives/control/ProgressiveManager.h"
#include "runtime/drawing/Canvas.h"
#include "tests/support/FakeCabinet.h"
#include "tests/support/FakeGameLayer.h"
#include "tests/support/FakeServerProxy.h"
#include "tests/support/Stage.h"

namespace Pelzo {

/// The real manager between a fake server and a fake cabinet, with the game "Dice" loaded.
class JackpotStage : public Stage {
 protected:
  JackpotStage() {
    App().Provide<IGameLayer, FakeGameLayer>().Load("Dice");
    manager.Init();
    Step();
  }

  void Push(std::string_view command, std::string_view data) {
    server.Deliver(fmt::format(R"({{"command": "{}", "data": {}}})", command, data));
  }

  /// Sends one level of "Dice", with the same growth at every stop.
  void PushLevel(std::string_view name, std::string_view type, const std::vector<std::int64_t>& amounts,
                 std::int64_t perHour = 0, std::string_view trigger = "GameTriggered") {
    Push("ProgressiveJackpotUpdate",
         fmt::format(R"({{"currentState": {{"Dice": {{"{}": {{"levels": {{"{}": {{"type": "{}", "mechanism": "{}",
                          "amountByBetStop": [{}], "growthPerHourByBetStop": [{}]}}}}}}}}}}}})",
                     trigger, name, type, trigger == "CasinoTriggered" ? "Overlay" : "Standard",
                     fmt::join(amounts, ","), fmt::join(std::vector(amounts.size(), perHour), ",")));
  }

  /// A win of 5000, after which the three stops begin again at 10, 20 and 30.
  void PushWin(std::string_view command, std::string_view name, std::string_view type) {
    Push(command, fmt::format(R"({{"machineId": "Dice", "byTrigger": {{"GameTriggered": {{"{}":
                                   {{"type": "{}", "amount": 5000, "betStopResets": [10, 20, 30]}}}}}}}})",
                              name, type));
  }

  /// Places the object beside the parts of a reel scene that the templates of a won jackpot refer to.
  Object& PlaceBesideReels(const std::string& name, const std::string& object) {
    Author(R"(Reels:
  children:
    Camera: { components: [Camera] }
    Lines: { components: [PaylinesForwarder] }
    Machine: { components: [ReelController: { reelContainer: Window, paylinesForwarder: Lines }] }
    Window: { template: ReelWindow5x3 }
    )" + name +
           ": " + object);
    return *Place("Reels").FindChild(name);
  }

  void SetBet(int stop) { cabinet.BetIndexChangedEvent(stop, false); }

  FakeServerProxy& server = FakeServerProxy::Install();
  FakeCabinet& cabinet = FakeCabinet::Install();
  IProgressiveManager& manager = ProgressiveManager::Instance();
};

}  // namespace Pelzo
