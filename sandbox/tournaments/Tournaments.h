#pragma once

#include "sandbox/house/Bulletin.h"
#include "sandbox/promotions/Calendar.h"
#include "sandbox/tournaments/Rivals.h"

namespace Pelzo::Sandbox {

/// Runs one tournament after another by the clock, each with a pause behind it. Every player has them to themselves and
/// the rivals, and scores their best win, in bets. So every bet has the same chance, and no prize can be bought with
/// high ones. Only a player who is in a game is told how it stands.
class Tournaments {
 public:
  Tournaments(House& house, Calendar& calendar, const Rivals& rivals);

 private:
  /// What a player has made of one tournament.
  struct Entry {
    std::int64_t number = 0;
    std::int64_t score = 0;
    int prizeFactor = 1;
    /// As the client was last told.
    bool pays = false;
  };

  void Seat(Call& call, const std::string& machineId);
  void Unseat(Call& call);
  void MarkTiles(Call& call);
  void Score(Call& call, const FinishedRound& round);
  void Follow(Call& call);
  void SettleIfOver(Call& call);
  void ComposeUpdate(Call& call, Json& data);

  /// The entry for the current tournament. That of an earlier one must have been settled.
  Entry CurrentEntry(PlayerId player);
  void Keep(PlayerId player, const Entry& entry);
  /// With the score that the player may know of by now.
  Entry AsTold(PlayerId player, Entry entry);
  /// All entries with their ranks, best first, as they stand now or stood at the end.
  std::vector<Json> Standings(PlayerId player, const Entry& entry);
  /// From 1.
  int RankOf(PlayerId player, const Entry& entry);
  std::int64_t PrizeFor(int rank, const Entry& entry) const;
  int PrizeFactor(PlayerId player);
  std::int64_t EndOf(std::int64_t number) const { return number * period + playTime; }

  House& house;
  Calendar& calendar;
  const Rivals& rivals;
  const Json& rules = house.rules.at("tournaments");
  const std::int64_t playTime = rules.at("minutes").get<int>() * Minute;
  const std::int64_t period = playTime + rules.at("pauseMinutes").get<int>() * Minute;
  std::optional<Bulletin> update;
};

}  // namespace Pelzo::Sandbox
