#pragma once

#include "engine/flow/conditions/IDataParsingConditional.h"
#include "engine/flow/data/IDataForwarder.h"
#include "host/network/messages/IDataUpdate.h"

namespace Pelzo::Games {

/// Forwarders that get the same nodes of a message, one path after the other. The paths begin at the message's root.
struct DataForwarderGrouping {
  static void Describe(Description<DataForwarderGrouping>& d);

  void ForwardData(const INetworkData& message) const;

  DataPaths topDataPaths;
  DataForwarders dataForwarders;
  /// If it reads messages itself, it has read this one by the time that it is asked.
  ConditionObject operatingCondition;
  bool operateIfInactive = true;
};

struct DataForwarderGroupingsWithCommand {
  static void Describe(Description<DataForwarderGroupingsWithCommand>& d);

  bool ValidateCommand(const std::string& command) const;

  std::vector<std::string> validDataCommands;
  std::vector<DataForwarderGrouping> dataForwarderGroups;
};

/// Cuts the game server's replies into the nodes that a scene's forwarders want, and then tells its listeners.
///
///     DataForwardingManager:
///       onMachineInfo: [{ topDataPaths: [data\machineInfo\BaseGame, data\lastSpin], dataForwarders: [Window] }]
///       onSpin: [{ topDataPaths: data\spinResult, dataForwarders: [Window, Wins] }]
///       allDataForwardedListeners: [WinMeter]
///
/// A forwarder that is listed here must not also be listed by the scene's controller, or it would report twice.
class DataForwardingManager : public Component, public IDataUpdate {
 public:
  static void Describe(Description<DataForwardingManager>& d);

  void UpdateData(const INetworkData& message) override;

 protected:
  void StartStep() override;

 private:
  void GatherGroups();
  void FeedParsingConditionals(const INetworkData& message) const;

  std::vector<DataForwarderGrouping> onMachineInfo;
  std::vector<DataForwarderGrouping> onSpin;
  /// Groups for other commands. The two lists above take the first places in it when the first message comes.
  std::vector<DataForwarderGroupingsWithCommand> forwardersByCommand;
  std::vector<Ref<IAllDataForwardedListener>> allDataForwardedListeners;
  ParsingConditionals parsingConditionals;
  bool gathered = false;
};

}  // namespace Pelzo::Games
