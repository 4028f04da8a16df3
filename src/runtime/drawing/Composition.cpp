#include "runtime/drawing/Composition.h"

#include <ranges>

#include "runtime/core/Screen.h"
#include "runtime/core/UiRect.h"
#include "runtime/drawing/Camera.h"
#include "runtime/drawing/Canvas.h"
#include "runtime/drawing/OpacityGroup.h"
#include "runtime/drawing/RectMask.h"

namespace Pelzo {
namespace {

constexpr Rect Everywhere{-1e9f, -1e9f, 2e9f, 2e9f};

bool LiesBeneath(const Composition::Entry& a, const Composition::Entry& b) {
  return a.order != b.order ? a.order < b.order : a.depth > b.depth;
}

}  // namespace

bool Composition::View::Shows(const Entry& entry) const { return !camera || camera->Sees(entry.layer); }

Rect Composition::View::VisibleArea(const Rect& mask) const { return area.Intersection(toScreen.Apply(mask)); }

void Composition::Gather() {
  views.clear();
  worldEntries.clear();
  canvasEntries.clear();
  Visit(App().GetWorld().Root(), {Matrix(1), Everywhere, 1, Layer::Lobby, &worldEntries});
  if (!std::ranges::is_sorted(worldEntries, LiesBeneath)) std::ranges::stable_sort(worldEntries, LiesBeneath);
  std::ranges::stable_sort(views, {}, [](const View& view) { return std::pair(view.overCameras, view.order); });
}

Figure* Composition::HitAt(Vec2 point) const {
  for (const View& view : views | std::views::reverse) {
    const auto inWorld = view.toScreen.Undo(point);
    if (!inWorld || !view.area.Contains(point)) continue;
    for (const Entry& entry : *view.entries | std::views::reverse) {
      if (!view.Shows(entry) || !entry.mask.Contains(*inWorld)) continue;
      const auto local = entry.toWorld.Undo(*inWorld);
      if (local && entry.figure->Catches(*local)) return entry.figure;
    }
  }
  return nullptr;
}

void Composition::Visit(const Object& object, const Surroundings& parent) {
  if (object.Components().empty() && object.ChildCount() == 0) return;
  Surroundings here{parent.toWorld * object.GetTransform().LocalMatrix(), parent.mask, parent.opacity,
                    object.layer.value_or(parent.layer), parent.entries};
  for (const auto& component : object.Components()) Apply(RoleOf(*component), *component, here);
  for (const auto& component : object.Components()) {
    if (!here.entries || !component->IsActiveAndEnabled() || RoleOf(*component) != Role::Figure) continue;
    auto* figure = static_cast<Figure*>(component.get());
    here.entries->push_back(
        {figure, Placement::Of(here.toWorld), here.mask, here.opacity, here.toWorld[3].z, figure->Order(), here.layer});
  }
  for (std::size_t i = 0; i < object.ChildCount(); ++i) {
    if (const Object& child = object.Child(i); child.IsActive()) Visit(child, here);
  }
}

void Composition::Apply(Role role, const Component& component, Surroundings& here) {
  if (!component.IsActiveAndEnabled()) {
    if (role == Role::Canvas) here.entries = nullptr;
  } else if (role == Role::Camera) {
    AddView(static_cast<const Camera&>(component));
  } else if (role == Role::Canvas) {
    here.entries = &AddView(static_cast<const Canvas&>(component));
  } else if (role == Role::OpacityGroup) {
    here.opacity *= Clamp01(static_cast<const OpacityGroup&>(component).opacity);
  } else if (role == Role::RectMask && component.Owner().GetRect()) {
    here.mask = here.mask.Intersection(Placement::Of(here.toWorld).Apply(component.Owner().GetRect()->LocalRect()));
  }
}

void Composition::AddView(const Camera& camera) {
  views.push_back({.camera = &camera,
                   .order = camera.order,
                   .toScreen = camera.ToScreen(),
                   .area = camera.PixelRect(),
                   .entries = &worldEntries});
}

std::vector<Composition::Entry>& Composition::AddView(const Canvas& canvas) {
  views.push_back({.overCameras = !canvas.amongCameras,
                   .order = canvas.order,
                   .area = Rect::Between(Vec2(0), Screen::Instance().size),
                   .entries = &canvasEntries.emplace_back()});
  return canvasEntries.back();
}

Composition::Role Composition::RoleOf(const Component& component) {
  const auto [known, isNew] = roles.try_emplace(&component.Class(), Role::None);
  Role& role = known->second;
  if (!isNew) return role;
  if (dynamic_cast<const Figure*>(&component)) role = Role::Figure;
  if (dynamic_cast<const Camera*>(&component)) role = Role::Camera;
  if (dynamic_cast<const Canvas*>(&component)) role = Role::Canvas;
  if (dynamic_cast<const OpacityGroup*>(&component)) role = Role::OpacityGroup;
  if (dynamic_cast<const RectMask*>(&component)) role = Role::RectMask;
  return role;
}

}  // namespace Pelzo
