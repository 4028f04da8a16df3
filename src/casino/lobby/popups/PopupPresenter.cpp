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
  lobby.Locks.Watch(Control::Queue, {this, [this](bool isIdle) {
                                       if (isIdle && LetsGamePlay()) this->lobby.Run.Yield();
                                     }});
}

void PopupPresenter::Show(LobbyView name) {
  if (IVisualComponent* view = lobby.Views.Find(name)) ShowComponent(*view);
}

void PopupPresenter::ShowComponent(IVisualComponent& component, const IEventData* event) {
  if (presented.view == &component && component.ShownOrShowing()) return;
  const Presented previous = std::exchange(
      presented,
      {.view = component, .isAutomatic = event != nullptr, .followsAnother = lobby.Locks.Holds(Lock::Popup)});
  const bool mustWait = CasinoModel::WaitOnAnimation();
  lobby.Run.Present(mustWait);
  following.Clear();
  if (previous.view && previous.view != &component) previous.view->Hide();
  if (!mustWait) ShowPresented();
}

bool PopupPresenter::LetsGamePlay() const { return presented.view && !lobby.Views.CountsAsPopup(*presented.view); }

void PopupPresenter::ShowIfWaiting() {
  if (!lobby.Run.IsHeld()) return;
  lobby.Run.SetView(PopupRun::View::Up);
  ShowPresented();
}

void PopupPresenter::HideAll() {
  lobby.Views.HideAll();
  if (lobby.Run.IsHeld()) ComponentHiddenHandler(*presented.view);
}

void PopupPresenter::IgnoreTaps() { lobby.Layout.popupShield->Raise(); }

void PopupPresenter::ShowPresented() {
  lobby.Host.PopupOpenedEvent();
  IVisualComponent& component = *presented.view;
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
  lobby.Run.SetView(PopupRun::View::Leaving);
  // The next comes at once if the backdrop stays for it.
  if (!lobby.Run.WantsBackdrop()) lobby.Music.Restore();
}

void PopupPresenter::ComponentHiddenHandler(IVisualComponent& component) {
  following.Clear();
  presented = {};
  lobby.Run.SetView(PopupRun::View::Gone);
  HiddenEvent(component);
}

}  // namespace Pelzo::Casino
