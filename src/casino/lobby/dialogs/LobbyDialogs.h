#pragma once

#include <optional>

#include "runtime/base/Callback.h"
#include "runtime/base/Ref.h"
#include "runtime/core/Routine.h"
#include "toolkit/popups/DialogType.h"

namespace Pelzo::Casino {

class DialogController;
struct Lobby;

/// Whether it tells that the server has sent the player away. Closing it asks for a new link.
constexpr bool AsksToReconnect(DialogType type) {
  return type == DialogType::ErrorConcurrency || type == DialogType::ErrorConnectionTimeout;
}

/// The lobby's use of the dialogs: it is locked while one is up, and its queue goes on when the last has gone.
class LobbyDialogs : public Tracked {
 public:
  explicit LobbyDialogs(Lobby& lobby);

  Event<DialogType> HidingEvent;
  /// With whether it was accepted or cancelled. The lobby is still locked, so a handler may show the next.
  Event<DialogType, std::optional<bool>> HiddenEvent;

  /// Nothing replaces a dialog that asks to reconnect, as only the player may answer that.
  void Show(DialogType type, bool autoHide = false);
  /// Acts once the dialog is fully shown, and never if it goes before that. While it is up, another call does nothing.
  void ShowThen(DialogType type, Callback<> action);
  /// Also one that is still waiting for its turn.
  void Hide(DialogType type);

  /// Whether it is on the screen and not hiding, or is the next to show.
  bool IsUp(DialogType type) const;
  bool IsAnyUp() const;

 private:
  Routine ActWhenShown(DialogType type, Callback<> action);
  void DialogHiddenHandler(DialogType type, std::optional<bool> closeMethod);

  Lobby& lobby;
  Ref<DialogController> controller;
  RoutineHandle pendingAction;
};

}  // namespace Pelzo::Casino
