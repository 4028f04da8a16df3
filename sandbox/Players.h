#pragma once

#include <optional>

#include "sandbox/Database.h"
#include "sandbox/Json.h"

namespace Pelzo::Sandbox {

using PlayerId = std::int64_t;

/// What a client shows to be known as a player. Only digests of these are stored.
enum class Credential { Session, Device, Facebook };

/// All that the server remembers of its players.
class Players {
 public:
  explicit Players(Database& database);

  /// The record is the "player" object of the messages. It gets its "accountId" here.
  PlayerId Create(Json record);
  Json Record(PlayerId player);
  void SetRecord(PlayerId player, const Json& record);

  std::optional<PlayerId> Find(Credential kind, const std::string& secret);
  bool Has(PlayerId player, Credential kind);
  void Attach(PlayerId player, Credential kind, const std::string& secret);

  std::optional<PlayerId> FindByEmail(const std::string& address, const std::string& password);
  /// False when the address is taken.
  bool AttachEmail(PlayerId player, const std::string& address, const std::string& password);

  /// The reply that a request got before; null when it is new.
  Json Answered(PlayerId player, const std::string& requestId);
  void KeepAnswer(PlayerId player, const std::string& requestId, const Json& reply);

  /// True only the first time that anybody shows this transaction.
  bool Redeem(const std::string& transactionId);

  /// An event stays until it is acknowledged.
  void AddEvent(PlayerId player, const std::string& eventId, const Json& message);
  std::vector<Json> Events(PlayerId player);
  void RemoveEvent(PlayerId player, const std::string& eventId);

 private:
  Database& database;
};

}  // namespace Pelzo::Sandbox
