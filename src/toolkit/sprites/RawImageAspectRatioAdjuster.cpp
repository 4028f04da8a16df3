/*
 * Derives the height of the image's texture window from its width and the screen's proportions,
 * when the screen size differs from the last one seen.
 */
#include "toolkit/sprites/RawImageAspectRatioAdjuster.h"

#include "runtime/core/Screen.h"
#include "runtime/drawing/Image.h"

namespace Pelzo {

PELZO_REGISTER(RawImageAspectRatioAdjuster);

void RawImageAspectRatioAdjuster::UpdateResolution() {
  const Vec2 size = Screen::Instance().size;
  if (size == std::exchange(screenAspect, size)) return;
  // A size of zero would divide by zero here or in `PreserveWidth`.
  if (size.x > 0 && size.y > 0) PreserveWidth(size.x / size.y);
}

void RawImageAspectRatioAdjuster::PreserveWidth(float aspectRatio) {
  // With a uv width of 1 on a 1920 by 1080 screen, the height becomes 0.5625.
  if (Image* image = Owner().Find<Image>()) image->uv.height = image->uv.width / aspectRatio;
}

}  // namespace Pelzo
