/*
 * Puts the lobby's rules around the dialog controller. Showing a dialog sets the dialog lock, and
 * the controller's hidden event sets it afresh and runs the lobby's queue.
 */
#include "casino/lobby/dialogs/LobbyDialogs.h"

#include "casino/lobby/Lobby.h"
#include "casino/lobby/LobbyScene.h"

namespace Pelzo::Casino {

LobbyDialogs::LobbyDialogs(Lobby& lobby) : lobby(lobby), controller(lobby.Layout.dialogController) {
  controller->DialogHidingEvent += {this, [this](DialogType type) { HidingEvent(type); }};
  controller->DialogHiddenEvent += {this, &LobbyDialogs::DialogHiddenHandler};
}

void LobbyDialogs::Show(DialogType type, bool autoHide) {
  if (IsUp(DialogType::ErrorConcurrency) || IsUp(DialogType::ErrorConnectionTimeout)) return;
  controller->ShowDialog(type, autoHide);
  // Read back from the controller, so the lock follows what is really current.
  lobby.Locks.Set(Lock::Dialog, IsAnyUp());
}

void LobbyDialogs::ShowThen(DialogType type, Callback<> action) {
  if (IsUp(type)) return;
  Show(type);
  lobby.Runner.Run(pendingAction, ActWhenShown(type, std::move(action)));
}

void LobbyDialogs::Hide(DialogType type) {
  if (controller->WaitingDialog() == type) controller->DropWaitingDialog();
  controller->HideDialog(type);
}

bool LobbyDialogs::IsUp(DialogType type) const {
  return controller->CurrentDialog() == type || controller->WaitingDialog() == type;
}

bool LobbyDialogs::IsAnyUp() const { return controller->DialogShown(); }

Routine LobbyDialogs::ActWhenShown(DialogType type, Callback<> action) {
  // Waits for either outcome, as a dialog that was refused, dropped or replaced would otherwise
  // keep the routine waiting for good.
  co_await Until([&] { return controller->IsDialogOfTypeShown(type) || !IsUp(type); });
  if (IsUp(type)) action();
}

void LobbyDialogs::DialogHiddenHandler(DialogType type, std::optional<bool> closeMethod) {
  // Handlers run first: if one shows another dialog, `IsAnyUp` is true on the next line and the
  // lock stays.
  HiddenEvent(type, closeMethod);
  lobby.Locks.Set(Lock::Dialog, IsAnyUp());
  lobby.Queue.ExecuteEventQueue();
}

}  // namespace Pelzo::Casino
