#include "tests/support/Gestures.h"

#include "runtime/core/UiRect.h"
#include "runtime/drawing/Camera.h"
#include "runtime/drawing/Canvas.h"
#include "runtime/pointer/Collider.h"
#include "runtime/pointer/Pointer.h"
#include "tests/support/Stage.h"

namespace Pelzo {
namespace {

Vec2 LocalMiddle(const Object& object) {
  if (const Collider* collider = object.Find<Collider>()) return collider->offset;
  return object.GetRect() ? object.GetRect()->LocalRect().Center() : Vec2(0);
}

Layer LayerOf(const Object& object) {
  return object.layer.value_or(object.Parent() ? LayerOf(*object.Parent()) : Layer::Lobby);
}

void Send(PointerInput::Kind kind, Spot spot, With with) {
  Pointer::Instance().Queue({kind, spot.point, static_cast<int>(with)});
  App().RunFrame(Stage::FrameLength);
}

}  // namespace

Spot::Spot(const Object& object) : point(object.GetTransform().ToWorld(Vec3(LocalMiddle(object), 0))) {
  if (object.FindInParents<Canvas>()) return;
  Composition composition;
  composition.Gather();
  const auto& views = composition.Views();
  const auto topmost = std::find_if(views.rbegin(), views.rend(), [&](const Composition::View& view) {
    return view.camera && view.camera->Sees(LayerOf(object));
  });
  if (topmost == views.rend()) {
    throw std::logic_error("\"" + object.Path() + "\" is not on the screen. Put it under a Canvas or add a Camera.");
  }
  point = topmost->toScreen.Apply(point);
}

void Press(Spot spot, With with) { Send(PointerInput::Kind::Press, spot, with); }

void MoveTo(Spot spot, With with) { Send(PointerInput::Kind::Move, spot, with); }

void Release(With with) { Release(Pointer::Instance().Position(), with); }

void Release(Spot spot, With with) { Send(PointerInput::Kind::Release, spot, with); }

void Tap(Spot spot, With with) {
  Press(spot, with);
  Release(spot, with);
}

void Drag(Spot from, Spot to, int frames, With with) {
  Press(from, with);
  for (int frame = 1; frame <= frames; ++frame) MoveTo(Lerp(from.point, to.point, 1.f * frame / frames), with);
  Release(to, with);
}

void TurnWheel(Spot spot, float notches) {
  Pointer::Instance().Queue({.kind = PointerInput::Kind::Wheel, .position = spot.point, .notches = {0, notches}});
  App().RunFrame(Stage::FrameLength);
}

}  // namespace Pelzo
