#pragma once

#include <chrono>
#include <deque>

#include "runtime/core/Singleton.h"

namespace Pelzo {

/// Finishes the loads of scenes and sounds in the next frame, in the order in which they were begun, and never inside
/// the call that asked for them. Once a frame's budget is spent, the rest waits for the frame after.
class BackgroundLoads : public Tracked, public Singleton<BackgroundLoads> {
 public:
  BackgroundLoads();

  /// Endless on a stepped clock, so that tests stay exact. One load ends in each frame, however long it takes.
  std::chrono::duration<double> budget{App().GetOptions().stepped ? INFINITY : 0.001};

  void Begin(const Callback<>& finish);
  /// While a test holds them, no load finishes.
  void SetHeld(bool on) { held = on; }

 private:
  struct Load {
    std::uint64_t beganInFrame;
    Callback<> finish;
  };

  void ArrivalsHandler();

  std::deque<Load> pending;
  bool held = false;
};

}  // namespace Pelzo
