#include "runtime/pointer/Contact.h"

#include "runtime/base/Log.h"
#include "runtime/core/Clock.h"
#include "runtime/core/Screen.h"

namespace Pelzo {
namespace {

/// A finger that wobbles less than this still taps.
constexpr float DragThresholdInches = 0.1f;

template <class Target>
Target* AsEnabled(Component& component) {
  return component.IsActiveAndEnabled() ? dynamic_cast<Target*>(&component) : nullptr;
}

template <class Target>
Object* NearestTarget(const Ref<Object>& hit) {
  for (Object* object = hit.Get(); object; object = object->Parent()) {
    if (std::ranges::any_of(object->Components(), [](auto& each) { return AsEnabled<Target>(*each); })) return object;
  }
  return nullptr;
}

template <class Target>
void Tell(const Ref<Object>& object, void (Target::*event)(const PointerState&), const PointerState& state) {
  if (!object) return;
  // Those that were enabled as the event began all get it, even if the first one hides the object: a button that closes
  // its popup must not silence the component beside it.
  std::vector<Target*> targets;
  for (const auto& component : object->Components()) {
    if (Target* target = AsEnabled<Target>(*component)) targets.push_back(target);
  }
  for (Target* target : targets) {
    if (!object->IsDestroyed()) Guarded([&] { (target->*event)(state); });
  }
}

}  // namespace

void Contact::MoveTo(Vec2 position, Object* hit) {
  state.position = position;
  Hover(hit);
  if (down) Drag();
}

void Contact::Press() {
  if (down) return;
  down = true;
  state.pressTime = Time().Scaled();
  state.pressPosition = draggedTo = state.position;
  state.delta = Vec2(0);
  state.hitAtPress = state.hitNow;
  pressTarget = NearestTarget<IPressTarget>(state.hitNow);
  clickTarget = NearestTarget<IClickTarget>(state.hitNow);
  dragTarget = NearestTarget<IDragTarget>(state.hitNow);
  Tell(pressTarget, &IPressTarget::PointerPressed, state);
}

void Contact::Release() {
  if (!std::exchange(down, false)) return;
  const bool clicked = clickTarget == NearestTarget<IClickTarget>(state.hitNow);
  Tell(pressTarget, &IPressTarget::PointerReleased, state);
  if (clicked) Tell(clickTarget, &IClickTarget::PointerClicked, state);
  if (std::exchange(dragging, false)) Tell(dragTarget, &IDragTarget::DragEnded, state);
}

void Contact::TurnWheel(Vec2 notches) {
  state.delta = notches;
  Tell(NearestTarget<IWheelTarget>(state.hitNow), &IWheelTarget::WheelTurned, state);
}

void Contact::Leave() {
  clickTarget = nullptr;
  state.hitNow = nullptr;
  Release();
  Hover(nullptr);
}

void Contact::Hover(Object* hit) {
  state.hitNow = hit;
  Object* target = NearestTarget<IHoverTarget>(hit);
  if (hoverTarget == target) return;
  Tell(std::exchange(hoverTarget, target), &IHoverTarget::PointerExited, state);
  Tell(hoverTarget, &IHoverTarget::PointerEntered, state);
}

void Contact::Drag() {
  if (!dragTarget || state.position == draggedTo) return;
  const float threshold = DragThresholdInches * Screen::Instance().dpi;
  if (!dragging && glm::distance(state.position, state.pressPosition) < threshold) return;
  state.delta = state.position - std::exchange(draggedTo, state.position);
  if (!dragging) BeginDrag();
  Tell(dragTarget, &IDragTarget::Dragged, state);
}

void Contact::BeginDrag() {
  dragging = true;
  Tell(dragTarget, &IDragTarget::DragBegan, state);
  if (clickTarget != dragTarget) clickTarget = nullptr;
  if (pressTarget != dragTarget) Tell(std::exchange(pressTarget, nullptr), &IPressTarget::PointerReleased, state);
}

}  // namespace Pelzo
