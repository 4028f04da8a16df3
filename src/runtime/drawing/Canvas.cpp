#include "runtime/drawing/Canvas.h"

#include "runtime/core/Screen.h"
#include "runtime/core/UiRect.h"

namespace Pelzo {

PELZO_REGISTER(Canvas);

void Canvas::Describe(Description<Canvas>& d) {
  d.Field("referenceResolution", &Canvas::referenceResolution)
      .Field("matchWeight", &Canvas::matchWeight)
      .Field("order", &Canvas::order)
      .Field("amongCameras", &Canvas::amongCameras);
}

float Canvas::ScaleFactor() const {
  if (const Canvas* outer = Outer()) return outer->ScaleFactor();
  const Vec2 ratio = Screen::Instance().size * viewport.Size() / referenceResolution;
  if (!matchWeight) return std::min(ratio.x, ratio.y);
  // Mixed as powers, so that twice the width and half the height cancel out at a weight of one half.
  return std::pow(ratio.x, 1 - *matchWeight) * std::pow(ratio.y, *matchWeight);
}

void Canvas::WakeStep() {
  if (!Owner().GetRect()) Owner().Add<UiRect>().anchor = {Vec2(0), Vec2(1)};
  FitScreen();
}

void Canvas::EnableStep() {
  FitScreen();
  whileEnabled.Add(App().PhaseEvent(Phase::Arrivals), {this, &Canvas::FitScreen});
}

const Canvas* Canvas::Outer() const { return Owner().Parent() ? Owner().Parent()->FindInParents<Canvas>() : nullptr; }

void Canvas::FitScreen() {
  if (Outer()) return;
  const Vec2 screen = Screen::Instance().size;
  const float factor = ScaleFactor();
  UiRect& rect = *Owner().GetRect();
  rect.pivot = Vec2(0.5f);
  GetTransform().scale = Vec3(factor);
  GetTransform().SetWorldPosition(Vec3(screen * viewport.Center(), 0));
  rect.SetSize(screen * viewport.Size() / factor);
}

}  // namespace Pelzo
