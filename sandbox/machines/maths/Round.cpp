/*
 * Turns a round into its stored form and back; the keys that Stored writes must stay those that
 * Restore reads.
 */
#include "sandbox/machines/maths/Round.h"

namespace Pelzo::Sandbox {

Location Location::Parse(const std::string& text) {
  // The first slash splits, so "A/B/C" becomes the scene "A" and the game "B/C".
  const std::size_t slash = text.find('/');
  if (slash == text.npos) throw std::runtime_error("Expected a location as \"Scene/Game\", not \"" + text + "\".");
  return {text.substr(0, slash), text.substr(slash + 1)};
}

Round Round::Restore(const Json& stored) {
  // Without a stored object the player gets a fresh round, closed and in the base game.
  if (!stored.is_object()) return {};
  std::map<std::string, std::int64_t> jackpots;
  // Where an older sandbox has kept their sum, it has also told of each.
  if (const Json& kept = At(stored, "jackpots"); kept.is_object()) kept.get_to(jackpots);
  // A missing key throws, save for deferredJackpots, hasJackpot and jackpots, which fall back to
  // 0, false and an empty map.
  return {.bet = {stored.at("betStop"), stored.at("bet")},
          .at = Location::Parse(stored.at("at")),
          .open = stored.at("open"),
          .won = stored.at("won"),
          .deferred = stored.at("deferred"),
          .deferredJackpots = stored.value("deferredJackpots", std::int64_t{0}),
          .hasJackpot = stored.value("hasJackpot", false),
          .jackpots = jackpots,
          .notes = stored.at("notes"),
          .script = stored.at("script")};
}

Json Round::Stored() const {
  return {{"betStop", bet.stop},
          {"bet", bet.total},
          {"at", at.Text()},
          {"open", open},
          {"won", won},
          {"deferred", deferred},
          {"deferredJackpots", deferredJackpots},
          {"hasJackpot", hasJackpot},
          {"jackpots", jackpots},
          {"notes", notes},
          {"script", script}};
}

}  // namespace Pelzo::Sandbox
