#pragma once

#include "engine/flow/data/DataForwarderUtility.h"

namespace Pelzo::Games {

bool IsMachineInfo(const INetworkData& message);
/// Also holds for a cheat, and for a pick inside a bonus.
bool IsSpinCommand(const INetworkData& message);

/// A view of one spin: the "spinResult" of a reply, the "lastSpin" of the machine's info, or a "MachineState".
/// The spin may be absent. A name that is missing reads as empty.
class SpinReply {
 public:
  explicit SpinReply(INetworkData node = {}) : node(std::move(node)) {}
  /// The spin within a whole message. Other commands than those above have none.
  static SpinReply Of(const INetworkData& message);

  explicit operator bool() const { return !node.IsNull(); }
  const INetworkData& Node() const { return node; }

  // Where it was played, and where play goes on.
  std::string Scene() const { return node.Text("Location.Scene"); }
  std::string Game() const { return node.Text("Location.Game"); }
  std::string NextScene() const { return node.Text("NextLocation.Scene"); }
  /// Whether play stays in the scene, and in the game within it. This decides if a bonus goes on, whatever its own
  /// counts say. None if the reply does not tell.
  std::optional<bool> GoesOn() const;

  INetworkData Result() const { return node["SpinResult"]; }
  std::optional<std::vector<int>> ReelStops() const { return Exactly<std::vector<int>>(Result()["ReelStops"]); }
  /// How the scene that it leads to stands.
  SpinReply MachineState() const { return SpinReply(node.At("NextLocation.MachineState")); }

 private:
  INetworkData node;
};

}  // namespace Pelzo::Games
