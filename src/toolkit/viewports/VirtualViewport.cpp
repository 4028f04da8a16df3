/*
 * Converts a rectangle of the interface into the part of the screen where a camera renders.
 * Enabling, disabling, a size change and a new parent viewport all lead to AdjustParentViewport;
 * the manager then calls back for the shape and the rectangle.
 */
#include "toolkit/viewports/VirtualViewport.h"

#include "runtime/drawing/Canvas.h"
#include "toolkit/viewports/VirtualViewportManager.h"

namespace Pelzo {
namespace {

constexpr float SmallestSide = 0.01f;

Rect Around(Vec2 center, Vec2 size) { return Rect::Between(center - size / 2.f, center + size / 2.f); }

}  // namespace

PELZO_REGISTER(VirtualViewport);

void VirtualViewport::Describe(Description<VirtualViewport>& d) {
  d.Field("viewportNumber", &VirtualViewport::viewportNumber)
      .Field("transitionTime", &VirtualViewport::transitionTime)
      .Field("parentViewport", &VirtualViewport::parentViewport);
}

void VirtualViewport::SetParentViewport(const Rect& rect) {
  parentViewport = rect;
  AdjustParentViewport();
}

void VirtualViewport::AdjustParentViewport() {
  // An enabled viewport has to be noted by a manager; a disabled one only has to leave one that
  // already exists.
  auto* manager = IsActiveAndEnabled() ? &VirtualViewportManager::Instance() : VirtualViewportManager::Existing();
  if (manager) manager->UpdateCameras(*this);
}

float VirtualViewport::DisplayingAspectRatio() const {
  const Vec2 size = Owner().GetRect() ? Owner().GetRect()->Size() : Vec2(0);
  return size.y > 0 ? size.x / size.y : 0;
}

Rect VirtualViewport::CalculateRenderRectangle(Vec3 overscan, float aspectRatio) const {
  if (!canvasRect || !Owner().GetRect() || aspectRatio <= 0) return {};
  const Vec2 size = Owner().GetRect()->Size();
  // The lower bound keeps the divisions by the canvas size away from zero.
  const Vec2 canvasSize = glm::max(canvasRect->Size(), SmallestSide);
  const Vec2 canvasCenter = GetTransform().ToLocal(canvasRect->GetTransform().WorldPosition());
  // An overscan z of 10 widens 400 to 440, but the canvas edges still cut it.
  const Rect zoomed = Around(Vec2(0), size * (1 + overscan.z / 100));
  const Rect room = zoomed.Intersection(Around(canvasCenter, canvasSize));

  // The largest size of the wanted shape within the room: 400 by 200 at ratio 1 gives 200 by 200.
  // On a canvas of 800 by 400 with the full parent viewport, that is a share of 0.25 by 0.5.
  const Vec2 fit = glm::min(room.Size(), Vec2(room.height * aspectRatio, room.width / aspectRatio));
  const Vec2 share = fit / canvasSize * parentViewport.Size();
  if (share.x <= SmallestSide || share.y <= SmallestSide) return {};

  const Vec2 shift = Vec2(GetTransform().position) + Vec2(overscan) / 100.f * size / 2.f;
  // The clamp keeps the whole rectangle on the screen: a share of 0.25 allows corners from 0 to
  // 0.75.
  const Vec2 corner = glm::clamp(parentViewport.Center() - share / 2.f + shift / canvasSize, Vec2(0), 1.f - share);
  return {corner.x, corner.y, share.x, share.y};
}

void VirtualViewport::WakeStep() {
  if (const Canvas* canvas = Owner().FindInParents<Canvas>()) canvasRect = canvas->Owner().GetRect();
}

void VirtualViewport::EnableStep() {
  // An element of fixed size covers another share of the screen when only the canvas changes.
  for (UiRect* rect : {Owner().GetRect(), canvasRect.Get()}) {
    if (rect) whileEnabled.Add(rect->SizeChangedEvent, {this, &VirtualViewport::AdjustParentViewport});
  }
  AdjustParentViewport();
}

}  // namespace Pelzo
