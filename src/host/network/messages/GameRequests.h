#pragma once

#include "host/network/messages/ServerRequest.h"

namespace Pelzo {

// The spins that the player pays for. The loaded game's additional nodes follow the bet, unchanged.

struct BetInformation {
  std::int64_t creditsPerLine = 0;
  int lines = 0;
  bool isMaxBet = false;
  int betStopIndex = 0;
};

ServerRequest SpinRequest(std::string_view machineId, const BetInformation& bet, bool autoSpin,
                          const std::vector<INetworkData>& additionalSpinRequestData = {});
ServerRequest CheatSpinRequest(std::string_view machineId, const BetInformation& bet, int cheatCode,
                               const std::vector<INetworkData>& additionalSpinRequestData = {});

// What a slot game asks about its own machine. `gameName` is its `IGameManager::GameName`.

ServerRequest GameInfoRequest(std::string_view gameName);
/// A spin that the game starts itself, such as a free game.
ServerRequest GameSpinRequest(std::string_view gameName, const INetworkData& powerHitData = {});
/// The player's pick in a bonus, which is a text also when it is a number. Either argument may be left out.
ServerRequest GamePickRequest(std::string_view gameName, std::optional<std::string_view> pick,
                              const INetworkData& powerHitData = {});

// Power-hit data is a small record of feature state that the server keeps for each machine.

ServerRequest SetPowerHitData(std::string_view gameName, int state, int iterations);
ServerRequest SetPowerhitState(std::string_view gameName, int state);
ServerRequest SetPowerhitIterations(std::string_view gameName, int iterations);
ServerRequest ClearPowerhitData(std::string_view gameName);

/// The "powerHitData" node in its four forms.
namespace PowerHitServerRequestData {

INetworkData PowerHitData(int state, int iterations);
INetworkData PowerHitStateData(int state);
INetworkData PowerHitIterationsData(int iterations);
INetworkData ClearPowerHitData();

}  // namespace PowerHitServerRequestData

}  // namespace Pelzo
