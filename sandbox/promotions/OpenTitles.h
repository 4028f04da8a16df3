#pragma once

#include "sandbox/machines/Catalogue.h"
#include "sandbox/promotions/Calendar.h"

namespace Pelzo::Sandbox {

/// Lets players into titles above their level. The calendar's "OpenToAll" opens the "machines" of its opening event, or
/// all when that names none. It must join the house before the carousel does.
class OpenTitles {
 public:
  OpenTitles(House& house, const Catalogue& catalogue, Calendar& calendar);

  /// Opens the player's next locked title for good, if there is one.
  void GiveNext(PlayerId player);

 private:
  bool IsLocked(PlayerId player, const std::string& id);
  bool IsOpen(PlayerId player, const std::string& id);
  static bool Opens(const Json& promotion, const std::string& id);

  void NoteOpenTiles(Call& call);
  void Consider(Call& call, const Json& promotion, bool& applies);
  void KeepSeat(Call& call, const std::string& id) { house.memory.Keep(call.player, "openSeat", {{id, true}}); }
  void GiveUpSeat(Call& call) { house.memory.Keep(call.player, "openSeat", Json::object()); }

  House& house;
  const Catalogue& catalogue;
  Calendar& calendar;
};

}  // namespace Pelzo::Sandbox
