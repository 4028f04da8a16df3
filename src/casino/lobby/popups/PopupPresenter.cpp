#include "casino/lobby/popups/PopupPresenter.h"

#include "casino/lobby/Lobby.h"
#include "casino/lobby/LobbyScene.h"
#include "host/analytics/ClientAnalytics.h"

namespace Pelzo::Casino {

void PopupPresenter::Show(LobbyView name) {
  if (IVisualComponent* view = lobby.Views.Find(name)) ShowComponent(*view);
}

void PopupPresenter::ShowComponent(IVisualComponent& component, const IEventData* event) {
  if (lastComponentShown == &component && component.ShownOrShowing()) return;
  followsAnother = lobby.Locks.Holds(Lock::Popup);
  lobby.Locks.Take({Lock::Popup});
  following.Clear();
  const Ref<IVisualComponent> previous = std::exchange(lastComponentShown, component);
  if (previous && previous != &component) previous->Hide();
  isPopup = !event || event->IsPopup();
  isAutomatic = event != nullptr;
  ShowLastComponentShown();
}

void PopupPresenter::FinishRun() {
  WantBackdrop(false);
  lobby.Music.Restore();
  lobby.Host.PopupQueueFinishedEvent();
  if (!IsPresenting() && lobby.Locks.Holds(Lock::Popup)) lobby.Spins.ResumeAfterPopups();
}

void PopupPresenter::HoldBackdrop(bool hold) {
  backdropHeld = hold;
  WantBackdrop(backdropWanted);
}

void PopupPresenter::FollowAnimationHold() {
  if (CasinoModel::WaitOnAnimation()) return lobby.Locks.Take({Lock::Animation});
  if (waitsForAnimation) ShowLastComponentShown();
  if (!lobby.Locks.Holds(Lock::Animation)) return;
  lobby.Locks.Release({Lock::Animation});
  lobby.Queue.ExecuteEventQueue();
}

void PopupPresenter::ShowLastComponentShown() {
  // The animation must be seen, so no backdrop hides it.
  waitsForAnimation = CasinoModel::WaitOnAnimation();
  WantBackdrop(isPopup && !waitsForAnimation);
  if (waitsForAnimation) return;

  IVisualComponent& component = *lastComponentShown;
  if (isPopup) lobby.Host.PopupOpenedEvent();
  following.Add(component.ComponentShowingEvent, {this, &PopupPresenter::ComponentShowingHandler});
  following.Add(component.ComponentHidingEvent, {this, &PopupPresenter::ComponentHidingHandler});
  following.Add(component.ComponentHiddenEvent, {this, &PopupPresenter::ComponentHiddenHandler});
  if (followsAnother) lobby.Runner.Run(shielding, IgnoreTaps());
  component.Show();
}

void PopupPresenter::ComponentShowingHandler(IVisualComponent& component) {
  // A host may choose only now what it shows, and that reports its opening right after this.
  if (OpenAnalytic* analytic = component.GetOpenAnalytic()) analytic->Auto = isAutomatic;
  if (component.HasMusic()) return lobby.Music.Silence();
  lobby.Music.Lower();
}

void PopupPresenter::ComponentHidingHandler() {
  if (lobby.Queue.HasMoreToShow() && lobby.Model.Events.NextEventIsPopup()) return;
  WantBackdrop(false);
  lobby.Music.Restore();
}

void PopupPresenter::ComponentHiddenHandler(IVisualComponent& component) {
  following.Clear();
  lastComponentShown = nullptr;
  lobby.Queue.MoveOn(&component == lobby.Views.Find(LobbyView::PurchaseAnimation));
}

void PopupPresenter::WantBackdrop(bool wanted) {
  backdropWanted = wanted;
  lobby.Layout.popupBackground->SetShown(backdropWanted || backdropHeld);
}

Routine PopupPresenter::IgnoreTaps() {
  lobby.Layout.popupShield->SetActive(true);
  co_await Seconds(0.5);
  lobby.Layout.popupShield->SetActive(false);
}

}  // namespace Pelzo::Casino
