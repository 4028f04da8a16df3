#pragma once

#include <cstdint>

#include "runtime/base/Callback.h"

namespace Pelzo {

class ICasinoController;
class ICasinoLoader;

/// The host, as the load screen, the lobby and the games see it.
class ICasinoManager {
 public:
  virtual ~ICasinoManager() = default;

  Event<> PopupOpenedEvent;
  /// Also raised after a game's transition that found no popup waiting.
  Event<> PopupQueueFinishedEvent;

  /// The second of these two registrations starts the application. Another of the same kind is ignored.
  virtual void RegisterController(ICasinoController& controller) = 0;
  virtual void RegisterController(ICasinoLoader& controller) = 0;

  /// The player has come back into a bonus. Until its roll-up the lobby is locked again, as it was by the spin that led
  /// there.
  virtual void ResumeSpin() = 0;
  /// A game holds the lobby's popups back while a feature plays.
  virtual void AllowPopups(bool allow) = 0;
  virtual void EnableCasinoHud(bool enable) = 0;
  /// Keeps a win out of the shown balance until the game has presented it.
  virtual void WithholdCoinsFromPlayerBalance(std::int64_t coins) = 0;
};

}  // namespace Pelzo
