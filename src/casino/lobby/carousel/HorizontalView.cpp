#include "casino/lobby/carousel/HorizontalView.h"

namespace Pelzo::Casino {

HorizontalView HorizontalView::Of(const Camera& camera) {
  const Rect pixels = camera.PixelRect();
  return {camera.ScreenToWorld(pixels.Min()).x, camera.ScreenToWorld(pixels.Max()).x};
}

void HorizontalView::Place(Object& object, float x, float halfWidth) const {
  SetWorldX(object, x);
  object.SetActive(x + halfWidth >= left && x - halfWidth <= right);
}

void SetWorldX(Object& object, float x) {
  const Vec3 now = object.GetTransform().WorldPosition();
  object.GetTransform().SetWorldPosition({x, now.y, now.z});
}

}  // namespace Pelzo::Casino
