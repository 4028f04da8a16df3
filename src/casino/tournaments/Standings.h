#pragma once

#include <cstdint>
#include <optional>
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
  std::optional<std::string> UserVIPTier;
};

/// The two lists of a "TournamentUpdate", as a leaderboard of so many rows shows them, and whether the player's place
/// pays.
class Standings {
 public:
  using Entries = std::span<const TournamentEntry>;

  /// 3 on a wide screen, and up to 5 on a taller one.
  static int RowsFor(float screenRatio);

  /// Takes the update's "data". The rows that it fills may leave the player out, so they never take a paying position
  /// away.
  void Read(const INetworkData& data, int rows);
  void ClearNearby() { nearbyData.clear(); }
  void NotePosition(bool pays) { inPayingPosition = pays; }

  Entries Leaders(int rows) const;
  /// With the player in the middle, as far as the list reaches.
  Entries Nearby(int rows) const;
  bool InPayingPosition() const { return inPayingPosition; }

 private:
  std::vector<TournamentEntry> leaderData, nearbyData;
  bool inPayingPosition = false;
};

}  // namespace Pelzo::Casino
