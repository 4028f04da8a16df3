#pragma once

#include <optional>
#include <vector>

#include "host/network/messages/INetworkData.h"

namespace Pelzo::Casino {

/// Remembers what the server pushes between a login's request and its reply. Some servers send a player's awards just
/// ahead of that reply, when nobody can tell yet whose they are.
class EarlyPushes {
 public:
  /// What comes from now on may be another player's.
  void Begin() { pushes.emplace(); }

  void Note(const INetworkData& message);
  /// Gives those that are for the player of this account, and ends. The rest were the last one's.
  std::vector<INetworkData> TakeFor(const std::string& accountId);

 private:
  struct Push {
    INetworkData message;
    double time;
  };

  std::optional<std::vector<Push>> pushes;
};

}  // namespace Pelzo::Casino
