/*
 * Keeps one offset along one axis and places the content and the thumb by it. Drags move the
 * offset at once, while the wheel only sets a goal. The late step then measures the finger's speed
 * or, with no finger down, lets the content glide, follow the goal or spring back. `SetOffset` is
 * where the offset changes and the event is raised.
 */
#include "toolkit/controls/ScrollView.h"

#include "runtime/Runtime.h"

namespace Pelzo {
namespace {

constexpr float UnitsPerNotch = 90;
/// How much of a pull beyond an end the content follows.
constexpr float Give = 0.35f;
constexpr float SpringSeconds = 0.08f;
/// Within these seconds a fling loses nearly two thirds of its speed, and a finger's earlier speed is forgotten as far.
constexpr float GlideSeconds = 0.4f;
constexpr float FingerMemorySeconds = 0.04f;
constexpr float SlowestGlide = 10;
constexpr float SmallestThumb = 0.12f;

}  // namespace

PELZO_REGISTER(ScrollView);

void ScrollView::Describe(Description<ScrollView>& d) {
  d.Field("content", &ScrollView::content, Required)
      .Field("horizontal", &ScrollView::horizontal)
      .Field("thumb", &ScrollView::thumb);
}

float ScrollView::ViewLength() const { return Owner().GetRect() ? Owner().GetRect()->Size()[Axis()] : 0; }

void ScrollView::ScrollTo(float newOffset) {
  Halt();
  SetOffset(pulledTo = WithinEnds(newOffset));
}

void ScrollView::DragBegan(const PointerState& pointer) {
  Halt();
  draggedBy = pointer.id;
  // This undoes the give, so content caught beyond an end doesn't jump. At an offset of -35 the
  // pull starts at -100, of which 0.35 is again -35.
  pulledTo = WithinEnds(offset) + (offset - WithinEnds(offset)) / Give;
}

void ScrollView::Dragged(const PointerState& pointer) {
  if (draggedBy != pointer.id || MostOffset() <= 0) return;
  const Transform& place = GetTransform();
  // Two points are converted and subtracted, which turns the pointer's movement on the screen into
  // the view's own units.
  const Vec3 moved =
      place.ToLocal(Vec3(pointer.position, 0)) - place.ToLocal(Vec3(pointer.position - pointer.delta, 0));
  const float pull = horizontal ? -moved.x : moved.y;
  pulledTo += pull;
  pulledInFrame += pull;
  SetOffset(Lerp(WithinEnds(pulledTo), pulledTo, Give));
}

void ScrollView::DragEnded(const PointerState& pointer) {
  if (draggedBy == pointer.id) draggedBy.reset();
}

void ScrollView::WheelTurned(const PointerState& pointer) {
  const float notches = (horizontal ? pointer.delta.x : 0) - pointer.delta.y;
  // Notches add to a goal that is still being approached, so two quick ones lead 180 units away
  // and not 90.
  goal = WithinEnds(goal.value_or(offset) + notches * UnitsPerNotch);
}

void ScrollView::LateStep() {
  const float seconds = Time().UnscaledDelta();
  const float pull = std::exchange(pulledInFrame, 0);
  // The exponential is the weight of the old speed. After a frame of 0.04 seconds about 0.37 of it
  // is left, and the rest comes from this frame's pull, so a finger that rests before it lifts
  // flings little.
  if (seconds > 0 && draggedBy) speed = Lerp(pull / seconds, speed, std::exp(-seconds / FingerMemorySeconds));
  if (seconds > 0 && !draggedBy) Glide(seconds);
  // The view or the content may have changed its size.
  PlaceContent();
  PlaceThumb();
}

void ScrollView::DisableStep() {
  draggedBy.reset();
  if (content) ScrollTo(offset);
}

void ScrollView::Halt() {
  speed = 0;
  goal.reset();
}

void ScrollView::Glide(float seconds) {
  const float rest = WithinEnds(goal.value_or(offset));
  if (!goal && rest == offset) {
    speed = std::abs(speed) < SlowestGlide ? 0 : speed * std::exp(-seconds / GlideSeconds);
    // The step is capped at `GlideSeconds`, so one very long frame can't throw the content far.
    return SetOffset(offset + speed * std::min(seconds, GlideSeconds));
  }
  // The spring works on the same speed as the glide, so a fling that runs past an end carries its
  // momentum into it.
  const float sprung = SmoothDamp(offset, rest, speed, SpringSeconds, seconds);
  // The last half unit is jumped, and `ScrollTo` also clears speed and goal, which ends the
  // movement.
  if (std::abs(sprung - rest) < 0.5f) return ScrollTo(rest);
  SetOffset(sprung);
}

void ScrollView::SetOffset(float newOffset) {
  if (std::exchange(offset, newOffset) == newOffset) return;
  PlaceContent();
  ScrolledEvent();
}

void ScrollView::PlaceContent() {
  if (!Owner().GetRect()) return;
  const Rect view = Owner().GetRect()->LocalRect(), own = content->LocalRect();
  const Vec2 aligned = (horizontal ? view.Min() - own.Min() : view.Max() - own.Max()) - content->AnchorPoint();
  content->GetTransform().position[Axis()] = aligned[Axis()] + (horizontal ? -offset : offset);
}

void ScrollView::PlaceThumb() {
  if (!thumb) return;
  const float most = MostOffset();
  thumb->Owner().Parent()->SetActive(most > 0);
  if (most <= 0) return;
  // A view of 200 over content of 800 gives a share of 0.25. Halfway, at an offset of 300, an
  // upright thumb spans the anchors 0.375 to 0.625.
  const float share = std::max(ViewLength() / (ViewLength() + most), SmallestThumb);
  const float passed = Clamp01(offset / most);
  thumb->anchor.min[Axis()] = (horizontal ? passed : 1 - passed) * (1 - share);
  thumb->anchor.max[Axis()] = thumb->anchor.min[Axis()] + share;
}

}  // namespace Pelzo
