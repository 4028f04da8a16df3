/*
 * Builds the requests that concern one slot machine: paid spins, the spins and picks that a game
 * starts itself, and changes to its power-hit data. Every request passes through `MachineRequest`,
 * which puts the machine's id in front of the parameters. Paid spins get theirs from
 * `SpinParameters`, and the power-hit requests wrap a node from the builders at the end. Nothing
 * is sent or stored here.
 */
#include "host/network/messages/GameRequests.h"

#include "host/network/messages/ServerCommands.h"

namespace Pelzo {
namespace {

using namespace PowerHitServerRequestData;

// Shared by the four builders below, so that a full, a partial and a cleared record go out under
// the same key.
constexpr std::string_view PowerHitKey = "powerHitData";

// Takes the list by value, so the id goes into this function's own copy and the caller's nodes
// keep their order after it.
ServerRequest MachineRequest(std::string_view command, std::string_view machineId,
                             std::vector<INetworkData> parameters) {
  parameters.insert(parameters.begin(), StringData("machineId", machineId));
  return {command, std::move(parameters)};
}

// `first` is what sets the two kinds of paid spin apart: "autoSpin" or "cheatCode". The final
// order is machineId, `first`, BetInformation, then the game's own nodes.
std::vector<INetworkData> SpinParameters(const INetworkData& first, const BetInformation& bet,
                                         const std::vector<INetworkData>& additional) {
  // The bet goes out in its parts and no total is worked out: 5 credits on 20 lines are sent as
  // CreditsPerLine 5 and LinesPlayed 20, without a 100.
  std::vector parameters{
      first,
      ObjectData("BetInformation", {IntData("CreditsPerLine", bet.creditsPerLine), IntData("LinesPlayed", bet.lines),
                                    IntData("Denomination", 1), BoolData("MaxBet", bet.isMaxBet),
                                    IntData("BetStopIndex", bet.betStopIndex)})};
  parameters.insert(parameters.end(), additional.begin(), additional.end());
  return parameters;
}

}  // namespace

ServerRequest SpinRequest(std::string_view machineId, const BetInformation& bet, bool autoSpin,
                          const std::vector<INetworkData>& additionalSpinRequestData) {
  return MachineRequest(ServerCommands::GetSpinResult, machineId,
                        SpinParameters(BoolData("autoSpin", autoSpin), bet, additionalSpinRequestData));
}

ServerRequest CheatSpinRequest(std::string_view machineId, const BetInformation& bet, int cheatCode,
                               const std::vector<INetworkData>& additionalSpinRequestData) {
  return MachineRequest(ServerCommands::GetCheatSpinResult, machineId,
                        SpinParameters(IntData("cheatCode", cheatCode), bet, additionalSpinRequestData));
}

ServerRequest GameInfoRequest(std::string_view gameName) {
  return MachineRequest(ServerCommands::GetMachineInfo, gameName, {});
}

// Uses the same command as a paid spin, but carries neither "autoSpin" nor "BetInformation".
ServerRequest GameSpinRequest(std::string_view gameName, const INetworkData& powerHitData) {
  return MachineRequest(ServerCommands::GetSpinResult, gameName, {powerHitData});
}

ServerRequest GamePickRequest(std::string_view gameName, std::optional<std::string_view> pick,
                              const INetworkData& powerHitData) {
  // Without a pick this is an absent node, which still takes its place in the list. An empty text
  // counts as a pick, as only the optional itself is tested.
  const INetworkData response = pick ? ObjectData("ClientResponse", {StringData("pick", pick)}) : nullptr;
  return MachineRequest(ServerCommands::GetSpinResult, gameName, {response, powerHitData});
}

ServerRequest SetPowerHitData(std::string_view gameName, int state, int iterations) {
  return MachineRequest(ServerCommands::SetPowerHitData, gameName, {PowerHitData(state, iterations)});
}

// Leaves "iterations" out instead of sending a 0, so the request says nothing about that value.
// `SetPowerhitIterations` does the same with "state".
ServerRequest SetPowerhitState(std::string_view gameName, int state) {
  return MachineRequest(ServerCommands::SetPowerHitData, gameName, {PowerHitStateData(state)});
}

ServerRequest SetPowerhitIterations(std::string_view gameName, int iterations) {
  return MachineRequest(ServerCommands::SetPowerHitData, gameName, {PowerHitIterationsData(iterations)});
}

ServerRequest ClearPowerhitData(std::string_view gameName) {
  return MachineRequest(ServerCommands::SetPowerHitData, gameName, {ClearPowerHitData()});
}

namespace PowerHitServerRequestData {

INetworkData PowerHitData(int state, int iterations) {
  return ObjectData(PowerHitKey, {IntData("state", state), IntData("iterations", iterations)});
}

INetworkData PowerHitStateData(int state) { return ObjectData(PowerHitKey, {IntData("state", state)}); }

INetworkData PowerHitIterationsData(int iterations) {
  return ObjectData(PowerHitKey, {IntData("iterations", iterations)});
}

// Names no members, which differs from `PowerHitData(0, 0)`, where both are present with the value
// 0.
INetworkData ClearPowerHitData() { return ObjectData(PowerHitKey); }

}  // namespace PowerHitServerRequestData

}  // namespace Pelzo
