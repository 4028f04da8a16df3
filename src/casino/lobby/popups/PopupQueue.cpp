#include "casino/lobby/popups/PopupQueue.h"

#include "casino/lobby/Lobby.h"
#include "casino/lobby/LobbyView.h"
#include "casino/lobby/popups/EventViewTable.h"
#include "runtime/Runtime.h"
#include "toolkit/popups/IEventComponent.h"

namespace Pelzo::Casino {

PopupQueue::PopupQueue(Lobby& lobby) : lobby(lobby) {
  lobby.Popups.HiddenEvent += {this, &PopupQueue::ViewHiddenHandler};
}

void PopupQueue::Add(std::shared_ptr<IEventData> event) { lobby.Model.Events.AddClientEventToQueue(std::move(event)); }

Callback<> PopupQueue::Adding(std::shared_ptr<IEventData> (*makeEvent)()) {
  return {this, [this, makeEvent] { Add(makeEvent()); }};
}

void PopupQueue::ExecuteEventQueue() {
  // A host without a popup reports hidden inside its show. The loop goes on for it, so that no stack grows.
  if (isTaking) return;
  while (MayTakeNext()) {
    isTaking = true;
    TakeNext();
    isTaking = false;
  }
  lobby.Run.GoOn();
}

void PopupQueue::Allow() {
  IsEventQueueExecutionAllowed = true;
  lobby.Runner.Run(delayedRun, DelayExecuteEventQueueFrames(2));
}

void PopupQueue::Suppress() {
  IsEventQueueExecutionAllowed = false;
  // A run that was waiting for its next popup ends here.
  ExecuteEventQueue();
}

bool PopupQueue::HasMoreToShow() const { return IsEventQueueExecutionAllowed && lobby.Model.Events.EventsQueued(); }

void PopupQueue::ProcessAndShowComponent(const IEventData& event, LobbyView name) {
  IVisualComponent* view = lobby.Views.Find(name);
  if (!view) return;
  for (const INetworkData& passThrough : event.ServerCallbackObjects()) lobby.Acknowledge(passThrough);
  lobby.Model.Events.NoteAcknowledged(event);
  if (auto* eventView = lobby.Views.Find<IEventComponent>(name)) eventView->SetData(event);
  lobby.Popups.ShowComponent(*view, &event);
}

void PopupQueue::FollowAnimationHold() {
  if (CasinoModel::WaitOnAnimation()) return lobby.Locks.Take({Lock::Animation});
  lobby.Popups.ShowIfWaiting();
  if (!lobby.Locks.Holds(Lock::Animation)) return;
  lobby.Locks.Release({Lock::Animation});
  ExecuteEventQueue();
}

void PopupQueue::ViewHiddenHandler(const IVisualComponent& view) {
  ShowBalance(&view == lobby.Views.Find(LobbyView::PurchaseAnimation));
  ExecuteEventQueue();
}

bool PopupQueue::MayTakeNext() const {
  return HasMoreToShow() && lobby.Locks.Allows(Control::Queue) && lobby.Run.IsFree() && !lobby.Views.IsPopupShowing() &&
         !CasinoModel::WaitOnAnimation();
}

void PopupQueue::TakeNext() {
  lobby.Run.Begin();
  const std::shared_ptr<IEventData> event = lobby.Model.Events.GetNextQueuedEvent();
  EventTakenEvent(*event);
  Guarded([&] { PresentEvent(lobby, *event); });
  // An event without a view may have had coins too.
  if (lobby.Run.IsFree()) ShowBalance(false);
}

/// It takes in the coins that the last view or event has brought.
void PopupQueue::ShowBalance(bool withSounds) {
  lobby.Balance.Show({.playSounds = withSounds, .showOverlay = HasMoreToShow()});
}

Routine PopupQueue::DelayExecuteEventQueueFrames(int frames) {
  while (frames-- > 0) co_await NextFrame();
  ExecuteEventQueue();
}

}  // namespace Pelzo::Casino
