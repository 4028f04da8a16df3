#pragma once

#include "benchmarks/Bench.h"

struct SDL_Renderer;

namespace Pelzo {

/// Opens the window and gives its renderer.
SDL_Renderer* OpenWindow(bool drawsFrames);

/// Reading a pixel waits until the frame is really drawn, which presenting off the screen does not.
void TimeDrawnFrames(benchmark::State& state, SDL_Renderer* renderer, const std::function<void(int frame)>& draw);

}  // namespace Pelzo
