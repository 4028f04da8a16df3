#pragma once

#include <optional>
#include <vector>

#include "host/network/messages/INetworkData.h"

namespace Pelzo::Casino {

/// Remembers what the server pushes between a login's request and its reply. Some servers send a player's awards ahead
/// of that reply, when nobody can tell yet whose they are.
class EarlyPushes {
 public:
  /// What comes from now on may be another player's.
  void Begin() { pushes.emplace(); }
  /// The player has stayed.
  void End() { pushes.reset(); }

  void Note(const INetworkData& message);
  /// Gives the pushes, and ends.
  std::vector<INetworkData> Take();

 private:
  std::optional<std::vector<INetworkData>> pushes;
};

}  // namespace Pelzo::Casino
