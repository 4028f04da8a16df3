/*
 * Keeps the list of cheats from the latest machine info, and turns a chosen name into its place in
 * that list, which is the code.
 */
#include "devtools/cheats/Cheats.h"

#include "host/network/link/NetworkManager.h"
#include "host/network/messages/ServerCommands.h"

namespace Pelzo {

std::vector<std::string> Cheats::NamesIn(const INetworkData& machineInfo) {
  std::vector<std::string> names;
  for (const INetworkData& cheat : machineInfo.At("data.machineInfo.CheatCodes")) {
    names.push_back(cheat.Text("displayString"));
  }
  return names;
}

Cheats::Cheats() { NetworkManager::SelectProxy(ServerProxy::RGS).ServerMessageEvent += {this, &Cheats::UpdateData}; }

void Cheats::UpdateData(const INetworkData& message) {
  if (message.Command() != ServerCommands::GetMachineInfo) return;
  names = NamesIn(message);
  // A code is a place in the old list, and would mean another cheat in the new one.
  chosen.reset();
}

bool Cheats::Choose(std::string_view name) {
  const auto found = std::ranges::find(names, name);
  // An unknown name leaves an earlier choice in force.
  if (found != names.end()) ChooseCode(found - names.begin(), false);
  return found != names.end();
}

}  // namespace Pelzo
