#include "runtime/drawing/Camera.h"

#include "runtime/core/Screen.h"

namespace Pelzo {
namespace {

struct EnabledCameras {
  std::vector<Camera*> all;
};

}  // namespace

PELZO_REGISTER(Camera);

void Camera::Describe(Description<Camera>& d) {
  d.Field("height", &Camera::height)
      .Field("viewport", &Camera::viewport)
      .Field("order", &Camera::order)
      .Field("layers", &Camera::layers)
      .Field("background", &Camera::background)
      .Field("isMain", &Camera::isMain);
}

Camera* Camera::Main() {
  const auto& all = Instance<EnabledCameras>().all;
  const auto found = std::ranges::find_if(all, &Camera::isMain);
  return found == all.end() ? nullptr : *found;
}

bool Camera::Sees(Layer layer) const { return std::ranges::count(layers, layer) > 0; }

Rect Camera::PixelRect() const {
  const Vec2 screen = Screen::Instance().size;
  return Rect::Between(viewport.Min() * screen, viewport.Max() * screen);
}

Placement Camera::ToScreen() const {
  const Rect area = PixelRect();
  const float turn = -glm::radians(GetTransform().WorldAngle());
  const Vec2 right = Vec2(std::cos(turn), std::sin(turn)) * (area.height / height);
  return Placement{right, {-right.y, right.x}, area.Center()} * Placement{.origin = -GetTransform().WorldPosition()};
}

Vec2 Camera::ScreenToWorld(Vec2 point) const { return ToScreen().Undo(point).value_or(GetTransform().WorldPosition()); }

void Camera::EnableStep() { Instance<EnabledCameras>().all.push_back(this); }

void Camera::DisableStep() {
  if (auto* cameras = Existing<EnabledCameras>()) std::erase(cameras->all, this);
}

}  // namespace Pelzo
