#include "runtime/window/FrameLoop.h"

#include <thread>

#include "runtime/core/Screen.h"
#include "runtime/window/Window.h"

namespace Pelzo {

void FramePacer::RunFrame(Window& window) {
  std::this_thread::sleep_until(due);
  window.PollEvents();
  const auto now = RealClock::now();
  App().RunFrame(std::chrono::duration<double>(now - std::exchange(previous, now)).count());

  // Counting from when the frame was due keeps the rate exact. After a slow frame there is no hurry to catch up.
  const int rate = Screen::Instance().targetFrameRate;
  const auto period = rate > 0 ? RealClock::duration(std::chrono::seconds(1)) / rate : RealClock::duration::zero();
  due = std::max(due + period, RealClock::now());
}

bool RunFrameLoop(Window& window) {
  for (FramePacer pacer; !App().IsQuitting();) pacer.RunFrame(window);
  return App().IsRestarting();
}

}  // namespace Pelzo
