#include "sandbox/Players.h"

#include <nlohmann/json.hpp>

#include "sandbox/Crypto.h"

namespace Pelzo::Sandbox {
namespace {

constexpr const char* Tables[] = {
    "CREATE TABLE IF NOT EXISTS players (id INTEGER PRIMARY KEY, record TEXT)",
    "CREATE TABLE IF NOT EXISTS credentials (kind INTEGER, digest TEXT, player INTEGER, PRIMARY KEY (kind, digest))",
    "CREATE TABLE IF NOT EXISTS emails (address TEXT PRIMARY KEY COLLATE NOCASE, salt TEXT, digest TEXT, player "
    "INTEGER)",
    "CREATE TABLE IF NOT EXISTS answers (player INTEGER, request TEXT, reply TEXT, PRIMARY KEY (player, request))",
    "CREATE TABLE IF NOT EXISTS receipts (id TEXT PRIMARY KEY)",
    "CREATE TABLE IF NOT EXISTS events (id TEXT UNIQUE, player INTEGER, message TEXT)",
};

std::int64_t Number(Credential kind) { return static_cast<std::int64_t>(kind); }

}  // namespace

Players::Players(Database& database) : database(database) {
  for (const char* table : Tables) database.Run(table);
}

PlayerId Players::Create(Json record) {
  const std::string id = database.Run("INSERT INTO players DEFAULT VALUES RETURNING id").at(0)[0];
  record["accountId"] = id;
  SetRecord(std::stoll(id), record);
  return std::stoll(id);
}

Json Players::Record(PlayerId player) {
  return Json::parse(database.Run("SELECT record FROM players WHERE id = ?", {player}).at(0)[0]);
}

void Players::SetRecord(PlayerId player, const Json& record) {
  database.Run("UPDATE players SET record = ? WHERE id = ?", {record.dump(), player});
}

std::optional<PlayerId> Players::Find(Credential kind, const std::string& secret) {
  const auto rows =
      database.Run("SELECT player FROM credentials WHERE kind = ? AND digest = ?", {Number(kind), Digest(secret)});
  if (rows.empty()) return std::nullopt;
  return std::stoll(rows[0][0]);
}

bool Players::Has(PlayerId player, Credential kind) {
  return !database.Run("SELECT 1 FROM credentials WHERE kind = ? AND player = ?", {Number(kind), player}).empty();
}

void Players::Attach(PlayerId player, Credential kind, const std::string& secret) {
  database.Run("INSERT INTO credentials VALUES (?, ?, ?)", {Number(kind), Digest(secret), player});
}

std::optional<PlayerId> Players::FindByEmail(const std::string& address, const std::string& password) {
  const auto rows = database.Run("SELECT salt, digest, player FROM emails WHERE address = ?", {address});
  if (rows.empty() || PasswordDigest(password, rows[0][0]) != rows[0][1]) return std::nullopt;
  return std::stoll(rows[0][2]);
}

bool Players::AttachEmail(PlayerId player, const std::string& address, const std::string& password) {
  const std::string salt = RandomText();
  const std::vector<Database::Value> values = {address, salt, PasswordDigest(password, salt), player};
  return !database.Run("INSERT OR IGNORE INTO emails VALUES (?, ?, ?, ?) RETURNING 1", values).empty();
}

Json Players::Answered(PlayerId player, const std::string& requestId) {
  const auto rows = database.Run("SELECT reply FROM answers WHERE player = ? AND request = ?", {player, requestId});
  return rows.empty() ? Json() : Json::parse(rows[0][0]);
}

void Players::KeepAnswer(PlayerId player, const std::string& requestId, const Json& reply) {
  database.Run("INSERT INTO answers VALUES (?, ?, ?)", {player, requestId, reply.dump()});
}

bool Players::Redeem(const std::string& transactionId) {
  return !database.Run("INSERT OR IGNORE INTO receipts VALUES (?) RETURNING 1", {transactionId}).empty();
}

void Players::AddEvent(PlayerId player, const std::string& eventId, const Json& message) {
  database.Run("INSERT INTO events VALUES (?, ?, ?)", {eventId, player, message.dump()});
}

std::vector<Json> Players::Events(PlayerId player) {
  std::vector<Json> events;
  for (const auto& row : database.Run("SELECT message FROM events WHERE player = ? ORDER BY rowid", {player})) {
    events.push_back(Json::parse(row[0]));
  }
  return events;
}

void Players::RemoveEvent(PlayerId player, const std::string& eventId) {
  database.Run("DELETE FROM events WHERE player = ? AND id = ?", {player, eventId});
}

}  // namespace Pelzo::Sandbox
