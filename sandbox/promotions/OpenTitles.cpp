/*
 * Decides which titles a player may enter in spite of their level. Two records in the player's
 * memory say so: "openTiles", which is rebuilt at each login, and "givenTitles", which only grows.
 * A third, "openSeat", carries the title that the player is sitting in over to the next login.
 */
#include "sandbox/promotions/OpenTitles.h"

#include <algorithm>
#include <ranges>

namespace Pelzo::Sandbox {

OpenTitles::OpenTitles(House& house, const Catalogue& catalogue, Calendar& calendar)
    : house(house), catalogue(catalogue), calendar(calendar) {
  // The house keeps a pointer to this object, which must therefore outlive its use there.
  house.isOpenToAll = std::bind_front(&OpenTitles::IsOpen, this);
  calendar.Considered += {this, &OpenTitles::Consider};
  // A client cannot lock a tile again, so a title stays open until the carousel is next sent.
  house.Authenticated += {this, &OpenTitles::NoteOpenTiles};
  // Nobody is thrown out of a game, perhaps in the middle of its bonus, when the promotion ends.
  house.MachineEntered += {this, &OpenTitles::KeepSeat};
  house.MachineLeft += {this, &OpenTitles::GiveUpSeat};
}

void OpenTitles::GiveNext(PlayerId player) {
  Json given = house.memory.Recall(player, "givenTitles");
  // The filter is lazy and reads the given titles as it is walked, so they may change only after
  // the search below.
  auto locked = catalogue | std::views::keys |
                std::views::filter([&](const std::string& id) { return IsLocked(player, id) && !given.contains(id); });
  // The lowest unlock level wins, and the first in the catalogue's order among equals.
  const auto next =
      std::ranges::min_element(locked, {}, [&](const std::string& id) { return catalogue.UnlockLevelOf(id); });
  if (next != locked.end()) given[*next] = true;
  house.memory.Keep(player, "givenTitles", given);
}

bool OpenTitles::IsLocked(PlayerId player, const std::string& id) {
  return house.players.Record(player).at("level") < catalogue.UnlockLevelOf(id);
}

bool OpenTitles::IsOpen(PlayerId player, const std::string& id) {
  // A title that the level already opens is not reported here, even if a record names it.
  if (!IsLocked(player, id)) return false;
  return house.memory.Recall(player, "openTiles").contains(id) ||
         house.memory.Recall(player, "givenTitles").contains(id);
}

void OpenTitles::NoteOpenTiles(Call& call) {
  const Json promotion = calendar.Running(call.player, "OpenToAll");
  // Begins with the seat alone, so titles from a promotion that has ended drop out, but not the
  // one being played.
  Json open = house.memory.Recall(call.player, "openSeat");
  for (const std::string& id : catalogue | std::views::keys) {
    if (Opens(promotion, id)) open[id] = true;
  }
  house.memory.Keep(call.player, "openTiles", open);
}

bool OpenTitles::Opens(const Json& promotion, const std::string& id) {
  if (promotion.is_null()) return false;
  const Json& machines = At(promotion, "opening.data.machines");
  return machines.empty() || std::find(machines.begin(), machines.end(), id) != machines.end();
}

void OpenTitles::Consider(Call& call, const Json& promotion, bool& applies) {
  if (TextAt(promotion, "kind") != "OpenToAll") return;
  const auto gains = [&](const std::string& id) { return Opens(promotion, id) && IsLocked(call.player, id); };
  // Only ever clears the flag, so another handler's refusal stands.
  if (std::ranges::none_of(catalogue | std::views::keys, gains)) applies = false;
}

}  // namespace Pelzo::Sandbox
