/*
 * Merges server pushes and client events into one list by priority, from which a scene takes the
 * first event that it may show. A push is parsed into an event first; then a queued event of its
 * type may absorb it, or it is filtered and inserted. Insertion sorts the whole list and removal
 * keeps its order, so a search can take its first match as the most urgent one. The ids of
 * acknowledged events are kept in a second list, by which a repeated push is recognised after its
 * event has left the queue.
 */
#include "model/events/EventQueue.h"

#include "model/ClampedSum.h"
#include "model/events/ServerEventTable.h"

namespace Pelzo::Casino {
namespace {

/// Nobody taps their way through more popups than this, be they still to come or already seen.
constexpr std::ptrdiff_t LongestQueue = 100;

/// Whether it would take nothing from the player or the server if it were never shown.
bool IsExpendable(const IEventData& event) {
  return event.TotalCoinsAwarded == 0 && event.ServerCallbackObjects().empty();
}

bool ShowsIn(const IEventData& event, Scene scene) {
  return (scene == Scene::Lobby && event.ShowInLobby()) || (scene == Scene::Game && event.ShowInGame());
}

bool HoldsPush(const IEventData& event, const std::string& id) {
  return event.Id == id || std::ranges::find(event.AbsorbedIds, id) != event.AbsorbedIds.end();
}

}  // namespace

void EventQueue::UpdateEventQueue(const INetworkData& message, const PlayerModel* player) {
  const std::string id = message.Text("requestId");
  // An event of the client has an empty Id, which a push without a "requestId" would match if
  // empty ids were compared.
  if (!id.empty() && std::ranges::any_of(entries, [&](const Entry& entry) { return HoldsPush(*entry.event, id); }))
    return;

  const std::string command = message.Command();
  const INetworkData data = message["data"];
  // The push is read on its own first, so that one which throws cannot leave a queued event half changed.
  const std::shared_ptr<IEventData> event = CreateEventData(command, data);
  if (const auto queued = GetQueuedEventByType(command, false); queued && queued->ConsolidateEvent(data)) {
    queued->AbsorbedIds.push_back(id);
    queued->AddServerCallback(message["passThrough"]);
    return;
  }

  // An unknown command is turned away here too, which keeps `event`, null in that case, from being
  // dereferenced below.
  if (!IsWorthShowing(command, data, player)) return;
  event->Id = id;
  event->AddServerCallback(message["passThrough"]);
  Insert(event);
  // The new event already stands in its place, so it can itself be the one that is dropped.
  if (std::ssize(entries) > LongestQueue) DropLeastUrgent();
}

void EventQueue::AddClientEventToQueue(std::shared_ptr<IEventData> event) {
  if (!GetQueuedEventByType(event->Type(), false)) Insert(std::move(event));
}

void EventQueue::NoteAcknowledged(const IEventData& event) {
  if (event.ServerCallbackObjects().empty()) return;
  acknowledgedIds.push_back(event.Id);
  // The server may repeat an absorbed push as well as the first one, so their ids are remembered
  // too.
  acknowledgedIds.insert(acknowledgedIds.end(), event.AbsorbedIds.begin(), event.AbsorbedIds.end());
  while (std::ssize(acknowledgedIds) > LongestQueue) acknowledgedIds.pop_front();
}

bool EventQueue::WasAcknowledged(const INetworkData& message) const {
  const std::string id = message.Text("requestId");
  return !id.empty() && std::ranges::find(acknowledgedIds, id) != acknowledgedIds.end();
}

bool EventQueue::EventsQueued() const {
  const ApplicationState& state = ApplicationState::Instance();
  if (state.CurrentScene == Scene::Game && state.GameBonusResultsQueued) return false;
  return FirstOfCurrentScene() != entries.end();
}

std::shared_ptr<IEventData> EventQueue::GetNextQueuedEvent() {
  // EventsQueued has found an entry for this scene, so the place given to TakeOut is not end().
  return EventsQueued() ? TakeOut(FirstOfCurrentScene()) : nullptr;
}

bool EventQueue::NextEventIsPopup() const {
  const Place next = FirstOfCurrentScene();
  return next != entries.end() && next->event->IsPopup();
}

bool EventQueue::CheckEventQueueForType(std::string_view type) const {
  const Scene scene = ApplicationState::Instance().CurrentScene;
  return std::ranges::any_of(entries, [&](const Entry& entry) {
    // ShowsIn is false for each event in the login scene, hence the exception.
    return entry.event->Type() == type && (scene == Scene::Login || ShowsIn(*entry.event, scene));
  });
}

std::shared_ptr<IEventData> EventQueue::GetQueuedEventByType(std::string_view type, bool removeFromQueue) {
  const Place found = std::ranges::find_if(entries, [&](const Entry& entry) { return entry.event->Type() == type; });
  if (found == entries.end()) return nullptr;
  return removeFromQueue ? TakeOut(found) : found->event;
}

std::int64_t EventQueue::TotalCoinsFromQueuedEvents() const {
  std::int64_t total = 0;
  for (const Entry& entry : entries) total = ClampedSum(total, entry.event->TotalCoinsAwarded);
  return total;
}

void EventQueue::RemoveEventsOfType(std::string_view type) {
  std::erase_if(entries, [&](const Entry& entry) { return entry.event->Type() == type; });
}

void EventQueue::ClearEvents(Scene scene) {
  std::erase_if(entries, [&](const Entry& entry) {
    // An event for both scenes answers true twice and stays: clearing Game removes a queued BigWin
    // but keeps a PurchaseCoins.
    return ShowsIn(*entry.event, scene) && entry.event->ShowInLobby() != entry.event->ShowInGame();
  });
}

void EventQueue::Insert(std::shared_ptr<IEventData> event) {
  // The braces evaluate from left to right, so the priority is read before the pointer is moved
  // away.
  entries.push_back({event->Priority(), std::move(event)});
  Sort(0, static_cast<int>(entries.size()) - 1);
}

// The order of popups with equal priority is the one that exactly these steps give, so no library sort will do.
void EventQueue::Sort(int low, int high) {
  if (low >= high) return;
  // Equal priorities do not keep their order of arrival. When a 5 is queued and another 5 is
  // added, the first is the pivot, both scans stop at once, and the swap puts the newcomer ahead.
  const int pivot = entries[low + (high - low) / 2].priority;
  int left = low, right = high;
  while (true) {
    while (left < high && entries[left].priority < pivot) ++left;
    while (right > low && pivot < entries[right].priority) --right;
    if (left > right) break;
    std::swap(entries[left].priority, entries[right].priority);
    entries[left++].event.swap(entries[right--].event);
  }
  Sort(low, right);
  Sort(left, high);
}

void EventQueue::DropLeastUrgent() {
  const auto last =
      std::find_if(entries.rbegin(), entries.rend(), [](const Entry& entry) { return IsExpendable(*entry.event); });
  // The base() of a reverse iterator lies one element further on, so std::next brings it back to
  // the entry that was found. When none is expendable nothing is erased, and the queue grows past
  // its limit.
  if (last != entries.rend()) entries.erase(std::next(last).base());
}

EventQueue::Place EventQueue::FirstOfCurrentScene() const {
  const Scene scene = ApplicationState::Instance().CurrentScene;
  return std::ranges::find_if(entries, [&](const Entry& entry) { return ShowsIn(*entry.event, scene); });
}

std::shared_ptr<IEventData> EventQueue::TakeOut(Place place) {
  // This copy keeps the event alive while its entry is erased.
  std::shared_ptr<IEventData> event = place->event;
  entries.erase(place);
  return event;
}

}  // namespace Pelzo::Casino
