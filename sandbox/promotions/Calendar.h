#pragma once

#include "sandbox/house/House.h"

namespace Pelzo::Sandbox {

/// Says which promotions run for whom. Its rows are in messages/calendar.json, and a player gets them in turn. A row
/// starts only at a login, as the client takes tiles from nothing else, and runs for an hour.
///
///     if (const Json rush = calendar.Running(call.player, "BonusRush"); !rush.is_null()) wait = rush["waitMinutes"];
class Calendar {
 public:
  explicit Calendar(House& house);

  /// With a promotion that begins.
  Hook<const Json&> Started;
  /// With a running promotion and the "data" of its "opening" event, which is pushed at every login.
  Hook<const Json&, Json&> Opening;
  /// With a promotion that is about to begin. A handler clears the flag if it would give this player nothing.
  Hook<const Json&, bool&> Considered;

  /// The promotion of this "kind" as the calendar has it, with its "expiryTime". Null when none runs.
  Json Running(PlayerId player, std::string_view kind);
  std::vector<Json> AllRunning(PlayerId player);
  /// The first promotion of this kind, whether it runs or not: what was bought in it is honoured after its end.
  Json TermsOf(std::string_view kind) const;
  /// Ends one promotion before its time.
  void End(PlayerId player, const std::string& kind);

 private:
  void Welcome(Call& call);
  /// Empty when no row is to start.
  std::string NextRow(Call& call, const Json& state);
  bool Applies(Call& call, const Json& row);
  void Start(Call& call, Json state, const std::string& row);
  void ListTiles(Call& call, Json& promos);
  void Announce(Call& call, const Json& promotion);

  House& house;
  const Json& rules = house.rules.at("calendar");
  const Json rows = house.Sample("calendar");
};

}  // namespace Pelzo::Sandbox
