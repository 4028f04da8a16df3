#include "runtime/pointer/Pointer.h"

#include <set>

#include "runtime/core/Clock.h"
#include "runtime/core/Screen.h"

namespace Pelzo {

using Kind = PointerInput::Kind;

constexpr float ThumbInches = 0.5f;
constexpr double MemorySeconds = 5;

Pointer::Pointer() {
  App().PhaseEvent(Phase::Input) += {this, &Pointer::InputHandler};
  App().FocusChangedEvent += {this, [this](bool hasFocus) {
                                if (!hasFocus) LeaveAll();
                              }};
  App().PauseChangedEvent += {this, [this](bool isPaused) {
                                if (isPaused) LeaveAll();
                              }};
}

void Pointer::Queue(const PointerInput& input) {
  // A mouse reports many times in a frame, and only where it ends up matters.
  const bool continuesMove =
      input.kind == Kind::Move && !queue.empty() && queue.back().kind == Kind::Move && queue.back().id == input.id;
  if (continuesMove) queue.pop_back();
  queue.push_back(input);
}

std::vector<PointerState> Pointer::Presses() const {
  std::vector<PointerState> presses;
  for (const auto& [id, contact] : contacts) {
    if (contact.IsDown()) presses.push_back(contact.State());
  }
  return presses;
}

Object* Pointer::HitAt(Vec2 point) {
  composition.Gather();
  const Figure* hit = composition.HitAt(point);
  return hit ? &hit->Owner() : nullptr;
}

double Pointer::CalmAt(Vec2 point) const {
  double calm = std::numeric_limits<double>::infinity();
  for (const PastPress& press : pastPresses) {
    const bool isNear = glm::distance(press.point, point) < ThumbInches * Screen::Instance().dpi;
    if (isNear) calm = std::min(calm, Time().Scaled() - press.time);
  }
  return calm;
}

void Pointer::InputHandler() {
  pressedThisFrame = releasedThisFrame = false;
  const auto inputs = std::exchange(queue, {});
  for (const PointerInput& input : inputs) {
    TrackPrimary(input);
    Dispatch(input);
  }
  // Things come and go under a pointer that rests.
  for (auto& [id, contact] : contacts) {
    if (std::ranges::count(inputs, id, &PointerInput::id) > 0) continue;
    contact.MoveTo(contact.State().position, HitAt(contact.State().position));
  }
}

void Pointer::LeaveAll() {
  std::set<int> ids;
  for (const auto& [id, contact] : contacts) ids.insert(id);
  for (const PointerInput& input : queue) ids.insert(input.id);
  for (const int id : ids) Queue({.kind = Kind::Leave, .id = id});
}

void Pointer::TrackPrimary(const PointerInput& input) {
  const bool anyDown = std::ranges::any_of(contacts, [](const auto& each) { return each.second.IsDown(); });
  if (anyDown && heldPrimary != input.id) return;
  if (input.kind != Kind::Leave) position = input.position;
  if (input.kind == Kind::Press) {
    heldPrimary = input.id;
    pressedThisFrame = true;
  } else if ((input.kind == Kind::Release || input.kind == Kind::Leave) && heldPrimary) {
    heldPrimary.reset();
    releasedThisFrame |= input.kind == Kind::Release;
  }
}

void Pointer::Dispatch(const PointerInput& input) {
  Contact& contact = contacts.try_emplace(input.id, input.id).first->second;
  if (input.kind != Kind::Leave) contact.MoveTo(input.position, HitAt(input.position));
  if (input.kind == Kind::Press) {
    contact.Press();
    Remember(input.position);
  }
  if (input.kind == Kind::Release) contact.Release();
  if (input.kind == Kind::Wheel) contact.TurnWheel(input.notches);
  const bool fingerLifted = input.kind == Kind::Release && input.id != PointerInput::Mouse;
  if (input.kind == Kind::Leave || fingerLifted) {
    contact.Leave();
    contacts.erase(input.id);
  }
}

void Pointer::Remember(Vec2 press) {
  const double now = Time().Scaled();
  std::erase_if(pastPresses, [now](const PastPress& past) { return now - past.time > MemorySeconds; });
  pastPresses.push_back({press, now});
}

}  // namespace Pelzo
