#pragma once

#include "benchmarks/Bench.h"

struct SDL_Renderer;

namespace Pelzo {

/// Waits until all is drawn that was asked for, which presenting off the screen does not.
void FinishDrawing(SDL_Renderer& renderer);

/// An application with a window off the screen, and a camera.
class DrawnFrames {
 public:
  DrawnFrames();

  SDL_Renderer& Renderer() const { return *renderer; }
  /// Runs and draws one frame of the application.
  void Step() { bench.Step(); }

  /// The seconds until all that `draw` asks for is really drawn.
  double Time(const std::function<void()>& draw) const;

 private:
  Bench bench;
  SDL_Renderer* renderer;
};

/// The median of what `measure` gives for some frames, after a first that starts everything.
double MedianOfFrames(const std::function<double(int frame)>& measure);

}  // namespace Pelzo
