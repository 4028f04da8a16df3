#pragma once

namespace Pelzo {

class Window;

/// Runs the application in real time, at `Screen::targetFrameRate` at most, until it is asked to quit.
void RunFrameLoop(Window& window);

}  // namespace Pelzo
