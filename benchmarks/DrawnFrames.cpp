#include "benchmarks/DrawnFrames.h"

#include <SDL.h>

#include <chrono>

#include "runtime/drawing/Bitmap.h"
#include "runtime/window/Window.h"

namespace Pelzo {

SDL_Renderer* OpenWindow(bool drawsFrames) {
  App().Provide<Window>(Window::Options{.offScreen = true, .drawsFrames = drawsFrames});
  return SDL_GetRenderer(SDL_GL_GetCurrentWindow());
}

double SecondsPerDrawnFrame(SDL_Renderer* renderer, const std::function<void(int frame)>& draw) {
  constexpr int FrameCount = 31;
  std::vector<std::chrono::duration<double>> times;
  for (int frame = 0; frame <= FrameCount; ++frame) {
    const auto begun = std::chrono::steady_clock::now();
    draw(frame);
    // Reading a pixel waits until the frame is really drawn, which presenting off the screen does not.
    const SDL_Rect corner{0, 0, 1, 1};
    Pixel pixel;
    SDL_RenderReadPixels(renderer, &corner, SDL_PIXELFORMAT_RGBA32, &pixel, sizeof pixel);
    if (frame > 0) times.push_back(std::chrono::steady_clock::now() - begun);
  }
  std::ranges::sort(times);
  return times[FrameCount / 2].count();
}

}  // namespace Pelzo
