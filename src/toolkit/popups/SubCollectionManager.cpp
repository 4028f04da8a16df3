/*
 * Tracks a group of panels through their events and reports them as one. Showing events fill
 * `CurrentComponents`, shown events are checked against the whole list, and `Hide` hides the
 * members and lets the list drain. Removal goes through `DropHiddenMembers`, which runs on hidden
 * events and at each late step, and `exit` decides whether it may act.
 */
#include "toolkit/popups/SubCollectionManager.h"

#include "host/analytics/ClientAnalytics.h"
#include "runtime/Runtime.h"

namespace Pelzo {
namespace {

using Member = Ref<IVisualComponent>;

// A reference whose panel is gone reads as hidden, so it can be dropped and does not hold up the
// exit.
ComponentState StateOf(const Member& member) { return member ? member->VisualState() : ComponentState::Hidden; }

}  // namespace

void SubCollectionManager::Hide() {
  if (CurrentComponents.empty() || exit == Exit::Beginning) return;
  // No member is dropped meanwhile, so that the host reports hiding before hidden even when all of them go at once.
  exit = Exit::Beginning;
  // Walks a copy, since a panel that begins to show during the loop is added to the list and would
  // invalidate the iteration.
  for (const Member& member : std::vector(CurrentComponents)) {
    if (!member) continue;
    whileLeaving.Add(member->ComponentHiddenEvent, {this, &SubCollectionManager::SubComponentHiddenHandler});
    Guarded([&] { member->Hide(); });
  }
  ComponentHidingEvent(*this);
  exit = Exit::UnderWay;
  // Members that hid within the loop raised their events while dropping was still barred, so they
  // are collected here.
  DropHiddenMembers();
}

void SubCollectionManager::Idle() {
  for (const Member& member : std::vector(CurrentComponents)) {
    if (member) member->Idle();
  }
}

ComponentState SubCollectionManager::VisualState() const {
  return CurrentComponents.empty() ? ComponentState::Hidden : ComponentState::Shown;
}

bool SubCollectionManager::HasMusic() const {
  return std::ranges::any_of(CurrentComponents, [](const Member& member) { return member && member->HasMusic(); });
}

OpenAnalytic* SubCollectionManager::GetOpenAnalytic() const { return Owner().Find<OpenAnalytic>(); }

CloseAnalytic* SubCollectionManager::GetCloseAnalytic() const { return Owner().Find<CloseAnalytic>(); }

void SubCollectionManager::RegisterSubComponent(IVisualComponent& panel) {
  whileEnabled.Add(panel.ComponentShowingEvent, {this, &SubCollectionManager::SubComponentShowingHandler});
  whileEnabled.Add(panel.ComponentShownEvent, {this, &SubCollectionManager::SubComponentShownHandler});
}

void SubCollectionManager::UnRegisterSubComponent(IVisualComponent& panel) {
  panel.ComponentShowingEvent -= {this, &SubCollectionManager::SubComponentShowingHandler};
  panel.ComponentShownEvent -= {this, &SubCollectionManager::SubComponentShownHandler};
}

void SubCollectionManager::SubComponentShowingHandler(IVisualComponent& panel) {
  // A panel counts once for each registration, which the next enable renews.
  panel.ComponentShowingEvent -= {this, &SubCollectionManager::SubComponentShowingHandler};
  if (std::ranges::count(CurrentComponents, &panel, &Member::Get) > 0) return;
  CurrentComponents.emplace_back(panel);
  // Raised after the panel is added, so a listener already sees the host as shown.
  if (CurrentComponents.size() == 1) ComponentShowingEvent(*this);
}

void SubCollectionManager::SubComponentShownHandler(IVisualComponent& panel) {
  panel.ComponentShownEvent -= {this, &SubCollectionManager::SubComponentShownHandler};
  const auto isShown = [](const Member& member) { return StateOf(member) == ComponentState::Shown; };
  // With panels A and B listed, A's event finds B still showing and raises nothing; B's then finds
  // both shown. A panel that has not begun to show is not listed and holds nothing up.
  if (std::ranges::all_of(CurrentComponents, isShown)) ComponentShownEvent(*this);
}

void SubCollectionManager::DropHiddenMembers() {
  // Outside an exit a hidden member stays listed, so a panel that closes by itself does not end
  // the host.
  if (exit != Exit::UnderWay) return;
  std::erase_if(CurrentComponents, [](const Member& member) { return StateOf(member) == ComponentState::Hidden; });
  if (!CurrentComponents.empty()) return;
  // Everything is reset before the event goes out, so a listener that shows the host again is not
  // undone by the lines above.
  exit = Exit::NotBegun;
  whileLeaving.Clear();
  Owner().SetActive(false);
  ComponentHiddenEvent(*this);
}

}  // namespace Pelzo
