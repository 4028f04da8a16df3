/*
 * Sets up a stepped application that draws off the screen, and times its frames until their pixels
 * are done. The renderer is found through the window's GL context, so the window has to be
 * provided first.
 */
#include "benchmarks/DrawnFrames.h"

#include <SDL.h>

#include <chrono>

#include "runtime/drawing/Camera.h"
#include "runtime/window/Window.h"

namespace Pelzo {

void FinishDrawing(SDL_Renderer& renderer) {
  const SDL_Rect corner{0, 0, 1, 1};
  Pixel pixel;
  // A pixel can be read back only once the drawing queued before it is finished, so the call waits
  // for that.
  SDL_RenderReadPixels(&renderer, &corner, SDL_PIXELFORMAT_RGBA32, &pixel, sizeof pixel);
}

DrawnFrames::DrawnFrames() {
  App().Provide<Window>(Window::Options{.offScreen = true});
  renderer = SDL_GetRenderer(SDL_GL_GetCurrentWindow());
  Object::Create("Camera").Add<Camera>();
}

double DrawnFrames::Time(const std::function<void()>& draw) const {
  const auto begun = std::chrono::steady_clock::now();
  draw();
  FinishDrawing(*renderer);
  return std::chrono::duration<double>(std::chrono::steady_clock::now() - begun).count();
}

double MedianOfFrames(const std::function<double(int frame)>& measure) {
  constexpr int FrameCount = 31;
  measure(0);
  std::vector<double> values;
  for (int frame = 1; frame <= FrameCount; ++frame) values.push_back(measure(frame));
  std::ranges::sort(values);
  // With 31 sorted values, index 15 has 15 on either side.
  return values[FrameCount / 2];
}

}  // namespace Pelzo
