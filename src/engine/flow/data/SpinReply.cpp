/*
 * Finds the spin within a reply by the reply's command, and tells whether play stays where it is.
 */
#include "engine/flow/data/SpinReply.h"

#include "host/network/messages/ServerCommands.h"

namespace Pelzo::Games {

bool IsMachineInfo(const INetworkData& message) { return message.Command() == ServerCommands::GetMachineInfo; }

bool IsSpinCommand(const INetworkData& message) { return IsOneOf(message.Command(), ServerCommands::Spins); }

SpinReply SpinReply::Of(const INetworkData& message) {
  if (IsMachineInfo(message)) return SpinReply(message.At("data.lastSpin"));
  return SpinReply(IsSpinCommand(message) ? message.At("data.spinResult") : nullptr);
}

std::optional<bool> SpinReply::GoesOn() const {
  if (Scene().empty() || NextScene().empty()) return std::nullopt;
  // Differing scenes settle the answer before the games are looked at, so a reply that names no
  // game can still give false.
  if (Scene() != NextScene()) return false;
  const std::string nextGame = node.Text("NextLocation.Game");
  return Game().empty() || nextGame.empty() ? std::nullopt : std::optional(Game() == nextGame);
}

}  // namespace Pelzo::Games
