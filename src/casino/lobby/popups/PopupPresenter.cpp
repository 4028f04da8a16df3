#include "casino/lobby/popups/PopupPresenter.h"

#include "casino/lobby/Lobby.h"
#include "casino/lobby/LobbyScene.h"
#include "casino/lobby/LobbyView.h"
#include "host/analytics/ClientAnalytics.h"

namespace Pelzo::Casino {

PopupPresenter::PopupPresenter(Lobby& lobby) : lobby(lobby) {
  // On its way out a dialog still takes taps, and the next one of that hand falls on what it has covered.
  lobby.Dialogs.HidingEvent += {this, &PopupPresenter::IgnoreTaps};
  lobby.Dialogs.HiddenEvent += {this, &PopupPresenter::IgnoreTaps};
  lobby.Locks.Watch(Control::Queue, {this, [this](bool isIdle) { presented.wasIdleSince |= isIdle; }});
}

void PopupPresenter::Show(LobbyView name) {
  if (IVisualComponent* view = lobby.Views.Find(name)) ShowComponent(*view);
}

void PopupPresenter::ShowComponent(IVisualComponent& component, const IEventData* event) {
  if (presented.view == &component && component.ShownOrShowing()) return;
  const Presented previous = std::exchange(presented, {.view = component,
                                                       .isPopup = !event || event->IsPopup(),
                                                       .isAutomatic = event != nullptr,
                                                       .followsAnother = lobby.Locks.Holds(Lock::Popup),
                                                       .countsAsPopup = lobby.Views.CountsAsPopup(component)});
  lobby.Locks.Take({Lock::Popup, Lock::PopupOnDash});
  following.Clear();
  if (previous.view && previous.view != &component) previous.view->Hide();
  ShowPresented();
}

void PopupPresenter::ShowIfWaiting() {
  if (waitsForAnimation) ShowPresented();
}

void PopupPresenter::HideAll() {
  lobby.Views.HideAll();
  if (std::exchange(waitsForAnimation, false)) ComponentHiddenHandler(*presented.view);
}

void PopupPresenter::Uncover() {
  WantBackdrop(false);
  lobby.Music.Restore();
}

void PopupPresenter::HoldBackdrop(bool hold) {
  backdropHeld = hold;
  // A popup whose successor is a link into a game leaves it up, but no other popup comes to take it away.
  WantBackdrop(backdropWanted && (IsPresenting() || lobby.Queue.HasMoreToShow()));
}

void PopupPresenter::IgnoreTaps() { lobby.Layout.popupShield->Raise(); }

void PopupPresenter::ShowPresented() {
  // The animation must be seen, so no backdrop hides it.
  waitsForAnimation = CasinoModel::WaitOnAnimation();
  WantBackdrop(presented.isPopup && !waitsForAnimation);
  if (waitsForAnimation) return;

  IVisualComponent& component = *presented.view;
  if (presented.isPopup) lobby.Host.PopupOpenedEvent();
  following.Add(component.ComponentShowingEvent, {this, &PopupPresenter::ComponentShowingHandler});
  following.Add(component.ComponentHidingEvent, {this, &PopupPresenter::ComponentHidingHandler});
  following.Add(component.ComponentHiddenEvent, {this, &PopupPresenter::ComponentHiddenHandler});
  if (presented.followsAnother) IgnoreTaps();
  component.Show();
}

void PopupPresenter::ComponentShowingHandler(IVisualComponent& component) {
  // A host may choose only now what it shows, and that reports its opening right after this.
  if (OpenAnalytic* analytic = component.GetOpenAnalytic()) analytic->Auto = presented.isAutomatic;
  if (component.HasMusic()) return lobby.Music.Silence();
  lobby.Music.Lower();
}

void PopupPresenter::ComponentHidingHandler() {
  IgnoreTaps();
  HidingEvent();
}

void PopupPresenter::ComponentHiddenHandler(IVisualComponent& component) {
  following.Clear();
  presented = {};
  WantBackdrop(backdropWanted);
  HiddenEvent(component);
}

void PopupPresenter::WantBackdrop(bool wanted) {
  backdropWanted = wanted;
  lobby.Layout.popupBackground->SetShown(backdropWanted || backdropHeld);
  // A dialog may be up while the backdrop waits for the next popup, as when a queued event leads to one.
  lobby.Layout.dialogController->SetDimmedBehind(backdropWanted && !IsPresenting());
}

}  // namespace Pelzo::Casino
