#include "sandbox/house/Players.h"

#include "sandbox/house/Call.h"

namespace Pelzo::Sandbox {
namespace {

/// A client asks again only for what it lost with the link, and a day of auto-play brings thirty thousand.
constexpr std::int64_t RememberedAnswers = 1000;

}  // namespace

Players::Players(Database& database, Clock clock) : database(database), clock(std::move(clock)) {
  database.Run("CREATE TABLE IF NOT EXISTS players (id INTEGER PRIMARY KEY, record TEXT)");
  database.Run(
      "CREATE TABLE IF NOT EXISTS answers (player INTEGER, request TEXT, reply TEXT, PRIMARY KEY (player, request))");
  database.Run("CREATE INDEX IF NOT EXISTS answersInOrder ON answers (player)");
}

PlayerId Players::Create(Json record) {
  const auto rows =
      database.Run("INSERT INTO players (id) SELECT coalesce(max(id) + 1, ?) FROM players RETURNING id", {FirstPlayer});
  const std::string id = rows.at(0)[0];
  record["accountId"] = id;
  SetRecord(std::stoll(id), record);
  return std::stoll(id);
}

Json Players::Record(PlayerId player) {
  return Json::parse(database.Run("SELECT record FROM players WHERE id = ?", {player}).at(0)[0]);
}

Json Players::CurrentRecord(PlayerId player) {
  Json record = Record(player);
  record["updatedTime"] = clock();
  return record;
}

void Players::Amend(PlayerId player, const Json& patch) {
  Json record = Record(player);
  record.merge_patch(patch);
  SetRecord(player, record);
}

void Players::AddCoins(PlayerId player, std::int64_t coins) {
  const std::int64_t balance = Record(player)["coins"].get<std::int64_t>() + coins;
  if (balance < 0) throw Refused("The player has too few coins.");
  Amend(player, {{"coins", balance}});
}

void Players::AddVipPoints(PlayerId player, int points) {
  Amend(player, {{"vipXP", Record(player).value("vipXP", 0) + points}});
}

Json Players::Answered(PlayerId player, const std::string& requestId) {
  const auto rows = database.Run("SELECT reply FROM answers WHERE player = ? AND request = ?", {player, requestId});
  return rows.empty() ? Json() : Json::parse(rows[0][0]);
}

void Players::KeepAnswer(PlayerId player, const std::string& requestId, const Json& reply) {
  database.Run("INSERT INTO answers VALUES (?, ?, ?)", {player, requestId, reply.dump()});
  database.Run(
      "DELETE FROM answers WHERE player = ?1 AND rowid <= "
      "(SELECT rowid FROM answers WHERE player = ?1 ORDER BY rowid DESC LIMIT 1 OFFSET ?2)",
      {player, RememberedAnswers});
}

void Players::SetRecord(PlayerId player, const Json& record) {
  database.Run("UPDATE players SET record = ? WHERE id = ?", {record.dump(), player});
}

}  // namespace Pelzo::Sandbox
