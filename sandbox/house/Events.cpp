#include "sandbox/house/Events.h"

#include <algorithm>

#include "sandbox/Crypto.h"

namespace Pelzo::Sandbox {

Events::Events(Database& database, Players& players, Clock clock)
    : database(database), players(players), clock(std::move(clock)) {
  database.Run("CREATE TABLE IF NOT EXISTS events (id TEXT UNIQUE, player INTEGER, message TEXT)");
  database.Run("CREATE TABLE IF NOT EXISTS holds (player INTEGER PRIMARY KEY)");
  database.Run("CREATE TABLE IF NOT EXISTS heldEvents (id TEXT, player INTEGER)");
  database.Run("CREATE TABLE IF NOT EXISTS heldCoins (player INTEGER, coins INTEGER)");
}

Json Events::Store(PlayerId player, Json event) {
  event = Stamped(std::move(event));
  database.Run("INSERT INTO events VALUES (?, ?, ?)", {TextAt(event, "requestId"), player, event.dump()});
  return event;
}

void Events::StoreAndPush(Call& call, Json event) {
  event = Store(call.player, std::move(event));
  if (!AreHeld(call.player)) return PushWithBalance(call, std::move(event));
  database.Run("INSERT INTO heldEvents VALUES (?, ?)", {TextAt(event, "requestId"), call.player});
}

void Events::Award(Call& call, std::int64_t coins, Json event) {
  if (AreHeld(call.player)) {
    database.Run("INSERT INTO heldCoins VALUES (?, ?)", {call.player, coins});
  } else {
    players.AddCoins(call.player, coins);
  }
  StoreAndPush(call, std::move(event));
}

void Events::PushBeforeReply(Call& call, Json event) {
  Push(call, std::move(event));
  call.pushesBeforeReply.push_back(std::move(call.pushes.back()));
  call.pushes.pop_back();
}

void Events::StoreAndPushBeforeReply(Call& call, Json event) {
  event = Store(call.player, std::move(event));
  event["data"]["player"] = players.CurrentRecord(call.player);
  call.pushesBeforeReply.push_back(std::move(event));
}

void Events::PushStored(Call& call) {
  if (AreHeld(call.player)) return;
  for (const auto& row : database.Run("SELECT message FROM events WHERE player = ? ORDER BY rowid", {call.player})) {
    const Json event = Json::parse(row[0]);
    const auto isSame = [&](const Json& other) { return At(other, "requestId") == event["requestId"]; };
    if (std::ranges::none_of(call.pushesBeforeReply, isSame)) PushWithBalance(call, event);
  }
}

void Events::Remove(PlayerId player, const std::string& eventId) {
  database.Run("DELETE FROM events WHERE player = ? AND id = ?", {player, eventId});
}

bool Events::IsStored(PlayerId player, const std::string& command) {
  return !database
              .Run("SELECT 1 FROM events WHERE player = ? AND json_extract(message, '$.command') = ?",
                   {player, command})
              .empty();
}

void Events::Hold(PlayerId player) { database.Run("INSERT OR IGNORE INTO holds VALUES (?)", {player}); }

void Events::Release(Call& call) {
  const auto held =
      database.Run("SELECT message FROM events WHERE id IN (SELECT id FROM heldEvents WHERE player = ?) ORDER BY rowid",
                   {call.player});
  EndHold(call.player);
  for (const auto& row : held) PushWithBalance(call, Json::parse(row[0]));
}

void Events::EndHold(PlayerId player) {
  database.Run("DELETE FROM holds WHERE player = ?", {player});
  database.Run("DELETE FROM heldEvents WHERE player = ?", {player});
  for (const auto& row : database.Run("DELETE FROM heldCoins WHERE player = ? RETURNING coins", {player})) {
    players.AddCoins(player, std::stoll(row[0]));
  }
}

bool Events::AreHeld(PlayerId player) {
  return !database.Run("SELECT player FROM holds WHERE player = ?", {player}).empty();
}

Json Events::Stamped(Json event) const {
  const std::string id = RandomText();
  event["type"] = "EVENT";
  event["requestId"] = id;
  event["passThrough"] = {{"eventId", id}, {"queuedTime", clock()}};
  return event;
}

// The balance goes with an event, since the client takes the event's coins off it until the event is shown.
void Events::PushWithBalance(Call& call, Json event) {
  event["data"]["player"] = players.CurrentRecord(call.player);
  call.Push(std::move(event));
}

}  // namespace Pelzo::Sandbox
