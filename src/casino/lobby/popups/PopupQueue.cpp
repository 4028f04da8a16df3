#include "casino/lobby/popups/PopupQueue.h"

#include "casino/lobby/Lobby.h"
#include "casino/lobby/LobbyView.h"
#include "casino/lobby/popups/EventViewTable.h"
#include "runtime/Runtime.h"
#include "toolkit/popups/IEventComponent.h"

namespace Pelzo::Casino {

PopupQueue::PopupQueue(Lobby& lobby) : lobby(lobby) {
  lobby.Popups.HidingEvent += {this, &PopupQueue::ViewHidingHandler};
  lobby.Popups.HiddenEvent += {this, &PopupQueue::ViewHiddenHandler};
}

void PopupQueue::Add(std::shared_ptr<IEventData> event) { lobby.Model.Events.AddClientEventToQueue(std::move(event)); }

Callback<> PopupQueue::Adding(std::shared_ptr<IEventData> (*makeEvent)()) {
  return {this, [this, makeEvent] { Add(makeEvent()); }};
}

void PopupQueue::ExecuteEventQueue() {
  // A host without a popup reports hidden inside its show. The loop goes on for it, so that no stack grows.
  if (run == Run::Choosing) return;
  for (; MayTakeNext(); run = Run::Open) {
    run = Run::Choosing;
    TakeNext();
  }
  if (run == Run::Over || lobby.Popups.IsPresenting()) return;
  // A game that is on its way in is the last of the run, so the music stays low and toasts wait until it is there.
  if (lobby.Locks.Holds(Lock::Launch)) {
    run = Run::Launching;
  } else if (!HasMoreToShow()) {
    EndRun();
  }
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

void PopupQueue::ViewHidingHandler() {
  // The next comes at once, unless the game has played on and has a spin to end first.
  const bool another = HasMoreToShow() && lobby.Model.Events.NextEventIsPopup() && !lobby.Locks.Holds(Lock::Spin);
  if (!another) lobby.Popups.Uncover();
}

void PopupQueue::ViewHiddenHandler(const IVisualComponent& view) {
  if (run == Run::Over) run = Run::Open;
  ShowBalance(&view == lobby.Views.Find(LobbyView::PurchaseAnimation));
  ExecuteEventQueue();
}

bool PopupQueue::MayTakeNext() const {
  return HasMoreToShow() && lobby.Locks.Allows(Control::Queue) && lobby.Popups.IsFree() &&
         !lobby.Views.IsPopupShowing() && !CasinoModel::WaitOnAnimation();
}

void PopupQueue::TakeNext() {
  const std::shared_ptr<IEventData> event = lobby.Model.Events.GetNextQueuedEvent();
  EventTakenEvent(*event);
  Guarded([&] { PresentEvent(lobby, *event); });
  // An event without a view may have had coins. If not, those of the last popup are still counted, and heard.
  if (lobby.Popups.IsFree()) lobby.Balance.Correct({.showOverlay = HasMoreToShow()});
}

/// It takes in the coins that the last view has brought.
void PopupQueue::ShowBalance(bool withSounds) {
  lobby.Balance.Show({.playSounds = withSounds, .showOverlay = HasMoreToShow()});
}

void PopupQueue::EndRun() {
  const bool ledIntoGame = std::exchange(run, Run::Over) == Run::Launching;
  lobby.Popups.Uncover();
  // That game has had no popup yet.
  if (!ledIntoGame) lobby.Host.PopupQueueFinishedEvent();
  if (!lobby.Popups.IsPresenting() && lobby.Locks.Holds(Lock::Popup)) lobby.Spins.ResumeAfterPopups();
}

Routine PopupQueue::DelayExecuteEventQueueFrames(int frames) {
  while (frames-- > 0) co_await NextFrame();
  ExecuteEventQueue();
}

}  // namespace Pelzo::Casino
