#pragma once

#include "benchmarks/Bench.h"

struct SDL_Renderer;

namespace Pelzo {

/// Opens the window and gives its renderer.
SDL_Renderer* OpenWindow(bool drawsFrames);

/// The median time of a frame, after a first that starts everything.
double SecondsPerDrawnFrame(SDL_Renderer* renderer, const std::function<void(int frame)>& draw);

}  // namespace Pelzo
