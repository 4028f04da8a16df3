#pragma once

#include <deque>

#include "model/ApplicationState.h"
#include "model/events/IEventData.h"

namespace Pelzo::Casino {

class PlayerModel;

/// The events that wait to be shown, by priority. It drops a push that it already holds, and merges pushes of one type.
/// When a hundred wait, a further push costs the last of those that bring no coins and need no acknowledgement.
class EventQueue {
 public:
  /// Takes a whole message whose "type" is "EVENT". The player is null before the login. A push with an unreadable
  /// number throws `NetworkDataError` and changes nothing.
  void UpdateEventQueue(const INetworkData& message, const PlayerModel* player);
  /// Drops the event when one of its type is queued.
  void AddClientEventToQueue(std::shared_ptr<IEventData> event);

  /// The event is about to be shown, and the server has been told, unless no push of it had a "passThrough".
  void NoteAcknowledged(const IEventData& event);
  /// Whether the server repeats a push of such an event, as it has not heard.
  bool WasAcknowledged(const INetworkData& message) const;

  // For the current scene. Events show only in the lobby and in a game, and there not while bonus results are due.

  bool EventsQueued() const;
  /// Takes the first event that may show out of the queue. Null when there is none.
  std::shared_ptr<IEventData> GetNextQueuedEvent();
  /// This and the next also count the events that wait for bonus results.
  bool NextEventIsPopup() const;
  /// In the login scene it finds the events of every scene.
  bool CheckEventQueueForType(std::string_view type) const;

  // Whatever the current scene.

  std::shared_ptr<IEventData> GetQueuedEventByType(std::string_view type, bool removeFromQueue);
  std::int64_t TotalCoinsFromQueuedEvents() const;
  void RemoveEventsOfType(std::string_view type);
  /// Removes the events that may show in this scene only.
  void ClearEvents(Scene scene);

 private:
  /// The priority stands beside its event, so that sorting thousands of them follows no pointer.
  struct Entry {
    int priority;
    std::shared_ptr<IEventData> event;
  };
  using Place = std::vector<Entry>::const_iterator;

  void Insert(std::shared_ptr<IEventData> event);
  void Sort(int low, int high);
  void DropLeastUrgent();
  Place FirstOfCurrentScene() const;
  std::shared_ptr<IEventData> TakeOut(Place place);

  std::vector<Entry> entries;
  std::deque<std::string> acknowledgedIds;
};

}  // namespace Pelzo::Casino
