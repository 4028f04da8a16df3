#include "casino/lobby/popups/PopupRun.h"

#include "casino/lobby/Lobby.h"
#include "casino/lobby/LobbyScene.h"

namespace Pelzo::Casino {

void PopupRun::Present(bool isHeld) {
  gamePlays = false;
  Begin();
  SetView(isHeld ? View::Held : View::Up);
}

void PopupRun::SetView(View stage) {
  view = stage;
  UpdateLocks();
  UpdateBackdrop();
}

void PopupRun::Yield() {
  if (view == View::Up) view = View::Yielding;
}

void PopupRun::LetGamePlay(bool play) {
  gamePlays = play;
  UpdateLocks();
}

void PopupRun::GoOn() {
  if (course == Course::Over || IsPresenting()) return;
  if (lobby.Locks.Holds(Lock::Launch)) {
    course = Course::IntoGame;
  } else if (!lobby.Queue.HasMoreToShow()) {
    End();
  }
}

// In auto-play the next spin starts inside the call that gives the dash back.
void PopupRun::UpdateLocks() const {
  lobby.Locks.Set(Lock::Popup, view != View::None);
  lobby.Locks.Set(Lock::PopupOnDash, view != View::None && !gamePlays);
}

void PopupRun::UpdateBackdrop() const {
  lobby.Layout.popupBackground->SetShown(WantsBackdrop() || lobby.Layout.loadingSpinnerController->IsUp());
  // A dialog that comes between two views needs no dim of its own.
  lobby.Layout.dialogController->SetDimmedBehind(WantsBackdrop() && !IsPresenting());
}

bool PopupRun::WantsBackdrop() const {
  switch (view) {
    case View::None:
    case View::Held:
      return false;  // The animation must be seen.
    case View::Up:
    case View::Yielding:
      return true;
    case View::Leaving:
    case View::Gone:
      break;
  }
  return lobby.Queue.HasMoreToShow() && !lobby.Locks.Holds(Lock::Spin);
}

void PopupRun::End() {
  const bool ledIntoGame = std::exchange(course, Course::Over) == Course::IntoGame;
  UpdateBackdrop();
  lobby.Music.Restore();
  if (!ledIntoGame) lobby.Host.PopupQueueFinishedEvent();
  // Whoever heard that may have shown the next view.
  if (IsPresenting() || view == View::None) return;
  view = View::None;
  lobby.Spins.EndRoundIfDue();
  UpdateLocks();
}

}  // namespace Pelzo::Casino
