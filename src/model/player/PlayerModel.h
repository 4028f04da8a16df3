#pragma once

#include "host/network/messages/IDataUpdate.h"
#include "model/player/VIPTier.h"

namespace Pelzo::Casino {

/// The player, as the server last reported them.
class PlayerModel : public IDataUpdate {
 public:
  std::string AccountId;
  std::string Name;
  std::int64_t Coins = 0;
  int Level = 0;
  /// Towards the next level, from 0 to 1.
  float LevelProgress = 0;
  VIPTier::Tiers VipLevel = VIPTier::Tiers::Bronze;
  bool ShareFlag = false;

  // No record carries these two. The casino model sets them, and the lobby clears the first at a Facebook logout. An
  // automatic login leaves it, though the views that go by a login's command then take the player for not connected.
  // Both are meant.
  bool FacebookConnected = false;
  bool FirstSession = false;

  /// Takes a "player" record, which may hold only what changed. One that is older than the last is ignored.
  void UpdateData(const INetworkData& record) override;
  /// The next record counts as the newest, as it may come from a server with another clock.
  void BeginSession() { lastUpdate = 0; }

 private:
  double lastUpdate = 0;
};

}  // namespace Pelzo::Casino
