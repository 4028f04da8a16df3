/*
 * Derives rectangles from the parent's on demand: AnchorSpan places the anchors in the parent's
 * LocalRect, Size adds the margin, and LocalRect lays the result around the pivot. Since the
 * parent's rectangle is found in the same way, a change further up shows at the next call. Only
 * the last reported size is stored, to tell when to raise the event.
 */
#include "runtime/core/UiRect.h"

#include <ranges>

#include "runtime/core/Object.h"

namespace Pelzo {
namespace {

constexpr std::pair<std::string_view, Anchors> NamedAnchors[] = {
    {"center", {{0.5f, 0.5f}, {0.5f, 0.5f}}}, {"top", {{0.5f, 1}, {0.5f, 1}}},
    {"bottom", {{0.5f, 0}, {0.5f, 0}}},       {"left", {{0, 0.5f}, {0, 0.5f}}},
    {"right", {{1, 0.5f}, {1, 0.5f}}},        {"topLeft", {{0, 1}, {0, 1}}},
    {"topRight", {{1, 1}, {1, 1}}},           {"bottomLeft", {{0, 0}, {0, 0}}},
    {"bottomRight", {{1, 0}, {1, 0}}},        {"stretch", {{0, 0}, {1, 1}}},
    {"stretchTop", {{0, 1}, {1, 1}}},         {"stretchBottom", {{0, 0}, {1, 0}}},
    {"stretchLeft", {{0, 0}, {0, 1}}},        {"stretchRight", {{1, 0}, {1, 1}}},
};

}  // namespace

void FieldCodec<Anchors>::Read(Anchors& field, ValueReader& reader) {
  if (reader.GetForm() == ValueReader::Form::List) return NumbersCodec::Read(field, reader);
  const auto names = NamedAnchors | std::views::keys;
  // The choice indexes the table that the names came from, so the order agrees. Without a choice
  // the field keeps its value.
  if (const auto choice = reader.ReadChoice(std::vector(names.begin(), names.end())))
    field = NamedAnchors[*choice].second;
}

PELZO_REGISTER(UiRect);

void UiRect::Describe(Description<UiRect>& d) {
  d.Field("anchor", &UiRect::anchor).Field("pivot", &UiRect::pivot).Field("size", &UiRect::size);
}

void UiRect::SetSize(Vec2 newSize) {
  // The field holds only the difference from the span: a width of 200 across a span of 300 stores
  // -100.
  size = newSize - AnchorSpan().Size();
  ReportSize();
}

Rect UiRect::LocalRect() const {
  const Vec2 whole = Size();
  // The pivot lies at the origin, so a width of 200 with pivot 0.5 runs from -100 to 100.
  return {-pivot.x * whole.x, -pivot.y * whole.y, whole.x, whole.y};
}

Rect UiRect::WorldRect() const {
  const Matrix world = GetTransform().WorldMatrix();
  const Rect local = LocalRect();
  Vec2 min(INFINITY), max(-INFINITY);
  // Under a rotation any corner may be the outermost, so all four are measured.
  for (const Vec2 corner : {Vec2(0, 0), Vec2(1, 0), Vec2(0, 1), Vec2(1, 1)}) {
    const Vec2 point = world * Vec4(local.At(corner), 0, 1);
    min = glm::min(min, point);
    max = glm::max(max, point);
  }
  return Rect::Between(min, max);
}

Rect UiRect::AnchorSpan() const {
  const Object* parent = Owner().Parent();
  // Without a parent rectangle the span is empty, and `size` alone is the whole size.
  const Rect around = parent && parent->GetRect() ? parent->GetRect()->LocalRect() : Rect{};
  return Rect::Between(around.At(anchor.min), around.At(anchor.max));
}

void UiRect::ReportSize() {
  if (!SizeChangedEvent) return;
  const Vec2 now = Size();
  // The new size is stored before the event is raised, so a handler that sets the same size again
  // does not raise it anew.
  if (std::exchange(reportedSize, now) != now) SizeChangedEvent();
}

}  // namespace Pelzo
