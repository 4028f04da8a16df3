#include "casino/lobby/popups/PopupQueue.h"

#include "casino/lobby/Lobby.h"
#include "casino/lobby/popups/EventViewTable.h"
#include "runtime/Runtime.h"
#include "toolkit/popups/IEventComponent.h"

namespace Pelzo::Casino {

void PopupQueue::Add(std::shared_ptr<IEventData> event) { lobby.Model.Events.AddClientEventToQueue(std::move(event)); }

Callback<> PopupQueue::Adding(std::shared_ptr<IEventData> (*makeEvent)()) {
  return {this, [this, makeEvent] { Add(makeEvent()); }};
}

void PopupQueue::ExecuteEventQueue() {
  // A host without a popup reports hidden inside its show. The loop goes on for it, so that no stack grows.
  if (std::exchange(isExecuting, true)) return;
  while (MayTakeNext()) TakeNext();
  isExecuting = false;

  if (lobby.Popups.IsPresenting() || HasMoreToShow()) return;
  if (std::exchange(runIsOpen, false)) lobby.Popups.FinishRun();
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
  if (auto* eventView = lobby.Views.Find<IEventComponent>(name)) eventView->SetData(event);
  lobby.Popups.ShowComponent(*view, &event);
}

void PopupQueue::MoveOn(bool withSounds) {
  runIsOpen = true;
  lobby.Balance.Show({.playSounds = withSounds, .showOverlay = HasMoreToShow()});
  ExecuteEventQueue();
}

bool PopupQueue::MayTakeNext() const {
  return HasMoreToShow() && lobby.Locks.Allows(Control::Queue) && !lobby.Popups.IsPresenting() &&
         !lobby.Views.IsPopupShowing() && !CasinoModel::WaitOnAnimation();
}

void PopupQueue::TakeNext() {
  const std::shared_ptr<IEventData> event = lobby.Model.Events.GetNextQueuedEvent();
  EventTakenEvent(*event);
  Guarded([&] { PresentEvent(lobby, *event); });
  if (!lobby.Popups.IsPresenting()) MoveOn(false);
}

Routine PopupQueue::DelayExecuteEventQueueFrames(int frames) {
  while (frames-- > 0) co_await NextFrame();
  ExecuteEventQueue();
}

}  // namespace Pelzo::Casino
