#pragma once

#include "casino/lobby/LobbyViews.h"
#include "model/events/IEventData.h"
#include "runtime/core/Routine.h"

namespace Pelzo::Casino {

struct Lobby;

/// Takes the model's queued events one at a time, whenever the lobby is idle. EventViewTable.cpp says what each leads
/// to.
class PopupQueue : public Tracked {
 public:
  explicit PopupQueue(Lobby& lobby);

  /// Raised before the event's view is shown, for widgets that have to get ready for it.
  Event<const IEventData&> EventTakenEvent;

  /// For an event of the client. It shows when the popup that is up has hidden.
  void Add(std::shared_ptr<IEventData> event);
  /// A handler that adds such an event: `sale.OpenStoreEvent += lobby.Queue.Adding(TriggerCoinStoreEvent)`.
  Callback<> Adding(std::shared_ptr<IEventData> (*makeEvent)());
  /// Shows the next event if it may. It is safe to call at any time, also from within itself.
  void ExecuteEventQueue();
  /// The queue runs two frames later, unless it is suppressed again by then.
  void Allow();
  /// The popup that is up stays.
  void Suppress();
  bool HasMoreToShow() const;

  /// Acknowledges the event, hands it to the view and shows that. An event whose view has not joined is not answered.
  void ProcessAndShowComponent(const IEventData& event, LobbyView name);
  /// Locks the lobby while an animation holds it, and goes on where it left off afterwards.
  void FollowAnimationHold();

 private:
  void ViewHiddenHandler(const IVisualComponent& view);
  bool MayTakeNext() const;
  void TakeNext();
  void ShowBalance(bool withSounds);
  Routine DelayExecuteEventQueueFrames(int frames);

  Lobby& lobby;
  RoutineHandle delayedRun;
  bool IsEventQueueExecutionAllowed = false;
  bool isTaking = false;
};

}  // namespace Pelzo::Casino
