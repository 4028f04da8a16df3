#pragma once

#include <cstdint>
#include <span>
#include <string>
#include <vector>

#include "host/network/messages/INetworkData.h"

namespace Pelzo::Casino {

/// One player's place in a tournament.
struct TournamentEntry {
  static constexpr int NoRank = -1;

  explicit TournamentEntry(const INetworkData& record);

  bool CurrentPlayer;
  std::string DisplayName;
  std::string ImageUrl;
  int Rank;
  std::int64_t Score;
  std::string UserVIPTier;
};

/// The two lists of a "TournamentUpdate", as a leaderboard of so many rows shows them.
class Standings {
 public:
  using Entries = std::span<const TournamentEntry>;

  /// 3 on a wide screen, and up to 5 on a taller one.
  static int RowsFor(float screenRatio);

  /// Takes the update's "data".
  void Read(const INetworkData& data);
  void ClearNearby() { nearbyData.clear(); }

  Entries Leaders(int rows) const;
  /// With the player in the middle, as far as the list reaches.
  Entries Nearby(int rows) const;
  bool IsPlayerWithin(int lastRank) const;

 private:
  std::vector<TournamentEntry> leaderData, nearbyData;
};

}  // namespace Pelzo::Casino
