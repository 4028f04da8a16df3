#include "benchmarks/DrawnFrames.h"

#include <SDL.h>

#include "runtime/drawing/Bitmap.h"
#include "runtime/window/Window.h"

namespace Pelzo {

SDL_Renderer* OpenWindow(bool drawsFrames) {
  App().Provide<Window>(Window::Options{.offScreen = true, .drawsFrames = drawsFrames});
  return SDL_GetRenderer(SDL_GL_GetCurrentWindow());
}

void TimeDrawnFrames(benchmark::State& state, SDL_Renderer* renderer, const std::function<void(int frame)>& draw) {
  int frame = 0;
  const auto drawAndWait = [&] {
    draw(frame++);
    const SDL_Rect corner{0, 0, 1, 1};
    Pixel pixel;
    SDL_RenderReadPixels(renderer, &corner, SDL_PIXELFORMAT_RGBA32, &pixel, sizeof pixel);
  };
  drawAndWait();
  for (auto _ : state) drawAndWait();
}

}  // namespace Pelzo
