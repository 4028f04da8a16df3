#pragma once

#include "sandbox/house/Database.h"
#include "sandbox/house/PlayerId.h"
#include "sandbox/machines/maths/Round.h"

namespace Pelzo::Plays {

/// What a sandbox has stored of a player, read past the link. It holds whatever became of the messages.
class Ledger {
 public:
  explicit Ledger(const std::filesystem::path& stateFolder, Sandbox::PlayerId player = Sandbox::FirstPlayer)
      : database(stateFolder / "players.db"), player(player) {}

  /// Its mathematics.
  static Sandbox::Json FileOf(const std::string& title);

  std::int64_t Coins();
  /// Those of other players who were in a bonus, and will be told when they log in again.
  int PurchasesHeldForOthers();
  /// The one that is under way, or else the last.
  Sandbox::Round RoundOf(const std::string& title);
  /// The last round's, and that of its last spin if that was in the base game, as a respin may be counted by itself.
  std::vector<std::int64_t> WinsOf(const std::string& title);
  /// The symbols of the last spin, by reel and row. Empty unless it was played on the base game's reels.
  std::vector<std::vector<std::string>> WindowOf(const std::string& title);

 private:
  Sandbox::Json SeatAt(const std::string& title);

  Sandbox::Database database;
  Sandbox::PlayerId player;
};

}  // namespace Pelzo::Plays
