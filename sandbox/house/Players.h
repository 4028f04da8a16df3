#pragma once

#include "sandbox/Json.h"
#include "sandbox/house/Clock.h"
#include "sandbox/house/Database.h"
#include "sandbox/house/PlayerId.h"

namespace Pelzo::Sandbox {

/// The players' records, with their coins, and the replies that they have had.
class Players {
 public:
  Players(Database& database, Clock clock);

  /// The record is the "player" object of the messages. It gets its "accountId" here.
  PlayerId Create(Json record);
  Json Record(PlayerId player);
  /// The record as a message carries it, with the time.
  Json CurrentRecord(PlayerId player);
  /// Lays a JSON merge patch over the record.
  void Amend(PlayerId player, const Json& patch);
  /// It refuses to take more than the player has.
  void AddCoins(PlayerId player, std::int64_t coins);
  void AddVipPoints(PlayerId player, int points);

  /// The reply that a request got before; null when it is new.
  Json Answered(PlayerId player, const std::string& requestId);
  void KeepAnswer(PlayerId player, const std::string& requestId, const Json& reply);

 private:
  void SetRecord(PlayerId player, const Json& record);

  Database& database;
  Clock clock;
};

}  // namespace Pelzo::Sandbox
