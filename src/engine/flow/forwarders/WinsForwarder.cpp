#include "engine/flow/forwarders/WinsForwarder.h"

#include "engine/flow/data/SpinReply.h"
#include "runtime/base/Text.h"

namespace Pelzo::Games {
namespace {

bool PassesFilter(const std::string& wanted, const INetworkData& name) {
  return wanted.empty() || Exactly<std::string>(name).value_or(wanted) == wanted;
}

std::vector<SymbolLocation> ReadLocations(const INetworkData& locations) {
  std::vector<SymbolLocation> cells;
  if (!locations.IsArray()) return cells;
  for (const INetworkData& location : locations) {
    const auto reel = Exactly<int>(location[0]), row = Exactly<int>(location[1]);
    if (reel && row) cells.push_back({*reel, *row});
  }
  return cells;
}

IWinData ReadWin(int index, const INetworkData& win) {
  return {.WinType = static_cast<WinType>(Exactly<int>(win["WinType"]).value_or(0)),
          .WinName = Exactly<std::string>(win["WinName"]).value_or(""),
          .WinIndex = index,
          .AwardValue = Exactly<std::int64_t>(win["Amount"]).value_or(0),
          .BaseValue = Exactly<std::int64_t>(win["BasePay"]).value_or(0),
          .PayMultiplier = Exactly<int>(win["Mult"]).value_or(1),
          .SymbolLocations = ReadLocations(win["Locations"]),
          .ProgressiveLevelName = win.Text("ProgressiveLevelName")};
}

}  // namespace

PELZO_REGISTER(WinsForwarder);
PELZO_REGISTER(IncludedWinsFowarder);

void WinsForwarder::Describe(Description<WinsForwarder>& d) {
  d.Field("sceneName", &WinsForwarder::sceneName).Field("gameName", &WinsForwarder::gameName);
}

void WinsForwarder::ForwardData(const INetworkData& resultData) {
  const INetworkData location = resultData["Location"];
  if (!PassesFilter(sceneName, location["Scene"]) || !PassesFilter(gameName, location["Game"])) return;
  const INetworkData result = SpinReply(resultData).Result();
  if (!result.IsObject()) return;
  WinList wins;
  AddWinEntries(wins, result.At("Winnings.PaylineWins"));
  AddWinEntries(wins, result.At("Winnings.ScatterWins"));
  InvokeFowardWins(wins);
}

void WinsForwarder::AddWinEntries(WinList& winEntries, const INetworkData& wins) {
  for (const INetworkData& win : wins) {
    const std::optional<int> index = ParseNumber<int>(win.Name());
    if (index && win.IsObject()) winEntries.push_back(ReadWin(*index, win));
  }
}

void IncludedWinsFowarder::ForwardData(const INetworkData& resultData) {
  const INetworkData next = resultData["NextLocation"];
  if (!next.IsObject()) return;
  includedMachineStateName = Exactly<std::string>(next["IncludeMachineState"]).value_or("");
  WinsForwarder::ForwardData(next["MachineState"]);
}

void IncludedWinsFowarder::InvokeFowardWins(const WinList& wins) {
  InvokeForwardIncludedWins(wins);
  WinsForwarder::InvokeFowardWins(wins);
}

}  // namespace Pelzo::Games
