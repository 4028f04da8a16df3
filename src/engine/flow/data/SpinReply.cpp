#include "engine/flow/data/SpinReply.h"

#include "host/network/messages/ServerCommands.h"

namespace Pelzo::Games {

bool IsMachineInfo(const INetworkData& message) { return message.Command() == ServerCommands::GetMachineInfo; }

bool IsSpinCommand(const INetworkData& message) { return IsOneOf(message.Command(), ServerCommands::Spins); }

SpinReply SpinReply::Of(const INetworkData& message) {
  if (IsMachineInfo(message)) return SpinReply(message.At("data.lastSpin"));
  return SpinReply(IsSpinCommand(message) ? message.At("data.spinResult") : nullptr);
}

}  // namespace Pelzo::Games
