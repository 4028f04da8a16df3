/*
 * Gives each player a row of promotions for a limited time and moves on to another when it is
 * over. The player's "calendar" memory holds the first login, the row, its expiry and the kinds
 * that ended early. Login goes through Welcome, which may choose and start a row and then
 * announces what runs. AllRunning reads the memory afresh, so changes must be kept before it is
 * called.
 */
#include "sandbox/promotions/Calendar.h"

#include <algorithm>

namespace Pelzo::Sandbox {

Calendar::Calendar(House& house) : house(house) {
  house.LoggedIn += {this, &Calendar::Welcome};
  house.PromosListed += {this, &Calendar::ListTiles};
}

Json Calendar::Running(PlayerId player, std::string_view kind) {
  for (const Json& promotion : AllRunning(player)) {
    if (TextAt(promotion, "kind") == kind) return promotion;
  }
  return nullptr;
}

std::vector<Json> Calendar::AllRunning(PlayerId player) {
  const Json state = house.memory.Recall(player, "calendar");
  const std::string row = TextAt(state, "row");
  // A player without a row stops at the first test, before the expiry is read. At the exact expiry
  // time the row is over.
  if (!rows.contains(row) || house.clock() >= state.at("expiryTime")) return {};

  std::vector<Json> running;
  // Each promotion is a copy, so the expiry added below stays out of the shared table.
  for (Json promotion : rows[row].at("promotions")) {
    if (state.at("ended").contains(TextAt(promotion, "kind"))) continue;
    promotion["expiryTime"] = state["expiryTime"];
    running.push_back(promotion);
  }
  return running;
}

// This searches the whole table, whether or not the promotion runs for anyone.
Json Calendar::TermsOf(std::string_view kind) const {
  for (const Json& row : rows) {
    for (const Json& promotion : row.at("promotions")) {
      if (TextAt(promotion, "kind") == kind) return promotion;
    }
  }
  return nullptr;
}

void Calendar::End(PlayerId player, const std::string& kind) {
  Json state = house.memory.Recall(player, "calendar");
  // The mark holds until Start clears it with the next row.
  state["ended"][kind] = true;
  house.memory.Keep(player, "calendar", state);
}

void Calendar::Welcome(Call& call) {
  Json state = house.memory.Recall(call.player, "calendar");
  // emplace adds the time if there is none yet, so later logins keep the first one.
  if (state.emplace("firstSeen", house.clock()).second) house.memory.Keep(call.player, "calendar", state);
  if (const std::string row = NextRow(call, state); !row.empty()) Start(call, state, row);
  for (const Json& promotion : AllRunning(call.player)) Announce(call, promotion);
}

std::string Calendar::NextRow(Call& call, const Json& state) {
  const std::string last = TextAt(state, "row");
  // The very first row is taken as it is, without asking Applies.
  if (last.empty() && rules.contains("firstRow")) return rules["firstRow"];
  const bool isReturning =
      house.clock() - state["firstSeen"].get<std::int64_t>() >= rules.value("newMinutes", 0) * Minute;
  if (!rules.value("rotates", true) || !isReturning || !AllRunning(call.player).empty()) return "";

  std::vector<std::string> names;
  for (const auto& [name, row] : rows.items()) names.push_back(name);
  // The search begins after the last row and comes to that row at the end: with A, B, C and a last
  // row of B, the order is C, A, B. So a row repeats when no other applies.
  if (const auto had = std::ranges::find(names, last); had != names.end()) std::ranges::rotate(names, had + 1);
  const auto next = std::ranges::find_if(names, [&](const std::string& name) { return Applies(call, rows[name]); });
  return next == names.end() ? "" : *next;
}

bool Calendar::Applies(Call& call, const Json& row) {
  bool applies = row.value("rotates", true);
  // The listeners get the answer so far along with each promotion, and the loop does not stop
  // early at a refusal.
  for (const Json& promotion : row.at("promotions")) Considered(call, promotion, applies);
  return applies;
}

void Calendar::Start(Call& call, Json state, const std::string& row) {
  const std::int64_t end = house.clock() + rules.at("minutes").get<int>() * Minute;
  // "firstSeen" stays in the state. Clearing "ended" matters, or a kind that ended in an earlier
  // row would be missing from this one.
  state.update({{"row", row}, {"expiryTime", end}, {"ended", Json::object()}});
  house.memory.Keep(call.player, "calendar", state);
  for (const Json& promotion : AllRunning(call.player)) Started(call, promotion);
}

void Calendar::ListTiles(Call& call, Json& promos) {
  for (const Json& promotion : AllRunning(call.player)) {
    if (!promotion.contains("tile")) continue;
    promos.push_back(promotion["tile"]);
    // This changes the copy in the list and not the tile in the table.
    promos.back()["data"]["expiryTime"] = promotion["expiryTime"];
  }
}

// It is not stored, since the next login brings it again: the promotion's tile opens nothing without it.
void Calendar::Announce(Call& call, const Json& promotion) {
  if (!promotion.contains("opening")) return;
  Json event = promotion["opening"];
  event["data"]["expiryTime"] = promotion["expiryTime"];
  // The listeners get the data after the expiry is set and before the event goes out, so they can
  // still add to it.
  Opening(call, promotion, event["data"]);
  house.events.Push(call, event);
}

}  // namespace Pelzo::Sandbox
