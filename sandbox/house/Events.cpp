#include "sandbox/house/Events.h"

#include "sandbox/Crypto.h"

namespace Pelzo::Sandbox {

Events::Events(Database& database, Players& players, Clock clock)
    : database(database), players(players), clock(std::move(clock)) {
  database.Run("CREATE TABLE IF NOT EXISTS events (id TEXT UNIQUE, player INTEGER, message TEXT)");
}

Json Events::Store(PlayerId player, Json event) {
  event = Stamped(std::move(event));
  database.Run("INSERT INTO events VALUES (?, ?, ?)", {TextAt(event, "requestId"), player, event.dump()});
  return event;
}

void Events::PushStored(Call& call) {
  for (const auto& row : database.Run("SELECT message FROM events WHERE player = ? ORDER BY rowid", {call.player})) {
    PushWithBalance(call, Json::parse(row[0]));
  }
}

void Events::Remove(PlayerId player, const std::string& eventId) {
  database.Run("DELETE FROM events WHERE player = ? AND id = ?", {player, eventId});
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
