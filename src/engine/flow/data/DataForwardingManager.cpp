/*
 * Listens to the game server's messages and sends parts of each to the forwarders grouped under
 * its command. A message goes first to the conditionals that parse data, then to the groupings,
 * and last to the listeners. That order matters, since a grouping's condition may rest on what a
 * conditional has just read. The groups are put together once, when the first message arrives.
 */
#include "engine/flow/data/DataForwardingManager.h"

#include "host/network/link/NetworkManager.h"
#include "host/network/messages/ServerCommands.h"

namespace Pelzo::Games {

PELZO_REGISTER(DataForwardingManager);

void DataForwarderGrouping::Describe(Description<DataForwarderGrouping>& d) {
  d.Field("topDataPaths", &DataForwarderGrouping::topDataPaths)
      .Field("dataForwarders", &DataForwarderGrouping::dataForwarders)
      .Field("operatingCondition", &DataForwarderGrouping::operatingCondition)
      .Field("operateIfInactive", &DataForwarderGrouping::operateIfInactive);
}

void DataForwarderGrouping::ForwardData(const INetworkData& message) const {
  if (!operatingCondition.Passes()) return;
  for (const INetworkData& node : topDataPaths.FindAll(message)) {
    // FindAll keeps a place for each path, so one that leads nowhere arrives here as an absent
    // node and is dropped.
    if (!node) continue;
    for (const auto& forwarder : dataForwarders) {
      // The list holds interfaces, and the owner is reached only through the component. An empty
      // entry, or a forwarder that is no component, is skipped even if operateIfInactive is set.
      const auto* component = dynamic_cast<const Component*>(forwarder.Get());
      if (!component || (!operateIfInactive && !component->Owner().IsActiveInHierarchy())) continue;
      Guarded([&] { forwarder->ForwardData(node); });
    }
  }
}

void DataForwarderGroupingsWithCommand::Describe(Description<DataForwarderGroupingsWithCommand>& d) {
  d.Field("validDataCommands", &DataForwarderGroupingsWithCommand::validDataCommands, Required)
      .Field("dataForwarderGroups", &DataForwarderGroupingsWithCommand::dataForwarderGroups);
}

bool DataForwarderGroupingsWithCommand::ValidateCommand(const std::string& command) const {
  return std::ranges::count(validDataCommands, command) > 0;
}

void DataForwardingManager::Describe(Description<DataForwardingManager>& d) {
  d.Field("onMachineInfo", &DataForwardingManager::onMachineInfo)
      .Field("onSpin", &DataForwardingManager::onSpin)
      .Field("forwardersByCommand", &DataForwardingManager::forwardersByCommand)
      .Field("allDataForwardedListeners", &DataForwardingManager::allDataForwardedListeners);
}

void DataForwardingManager::StartStep() {
  NetworkManager::SelectProxy(ServerProxy::RGS).ServerMessageEvent += {this, &DataForwardingManager::UpdateData};
}

void DataForwardingManager::UpdateData(const INetworkData& message) {
  // The exchange gives the old flag, so the groups are gathered on the first message, whatever its
  // command. A second run would insert both lists again and forward those replies twice.
  if (!std::exchange(gathered, true)) GatherGroups();
  const std::string command = message.Command();
  const auto accepts = [&](const DataForwarderGroupingsWithCommand& group) { return group.ValidateCommand(command); };
  // A command that no group accepts ends here: neither the conditionals nor the listeners hear of
  // it.
  if (std::ranges::none_of(forwardersByCommand, accepts)) return;

  FeedParsingConditionals(message);
  for (const auto& group : forwardersByCommand) {
    if (!accepts(group)) continue;
    for (const DataForwarderGrouping& grouping : group.dataForwarderGroups) grouping.ForwardData(message);
  }
  for (const auto& listener : allDataForwardedListeners) {
    if (listener) Guarded([&] { listener->AllDataForwarded(command); });
  }
}

void DataForwardingManager::GatherGroups() {
  const std::vector<std::string> spins(ServerCommands::Spins.begin(), ServerCommands::Spins.end());
  // At the front, these two groups run before any in forwardersByCommand that names the same
  // command. The insertion also has to precede the loop below, or the conditionals in both lists
  // would never be fed.
  forwardersByCommand.insert(forwardersByCommand.begin(),
                             {{{std::string(ServerCommands::GetMachineInfo)}, onMachineInfo}, {spins, onSpin}});
  for (const auto& group : forwardersByCommand) {
    for (const DataForwarderGrouping& grouping : group.dataForwarderGroups) {
      FindParsingConditionals(grouping.operatingCondition, parsingConditionals);
    }
  }
}

void DataForwardingManager::FeedParsingConditionals(const INetworkData& message) const {
  for (const auto& conditional : parsingConditionals) {
    if (conditional) conditional->ParseData(conditional->GetDataPaths().FindAll(message));
  }
}

}  // namespace Pelzo::Games
