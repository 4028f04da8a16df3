#pragma once

#include <chrono>

namespace Pelzo {

class Window;

/// Runs frames in real time, at `Screen::targetFrameRate` at most.
class FramePacer {
 public:
  /// Sleeps until the next frame is due, and runs it.
  void RunFrame(Window& window);

 private:
  using RealClock = std::chrono::steady_clock;

  RealClock::time_point previous = RealClock::now();
  RealClock::time_point due = previous;
};

/// Runs the application in real time until it is asked to quit, and says whether it is to start once more.
bool RunFrameLoop(Window& window);

}  // namespace Pelzo
