// The start of the program that players get. Developers get the one in app/developer.

#include <fmt/format.h>

#include "app/Client.h"
#include "runtime/device/Device.h"
#include "runtime/window/FrameLoop.h"
#include "runtime/window/Window.h"

int main(int count, char** words) try {
  using namespace Pelzo;
  if (count != 2) throw std::invalid_argument("Usage: pelzo <content folder>");
  Application application({.dataFolder = Device::DefaultDataFolder()});
  Window& window = application.Provide<Window>(Window::Options{.title = ProgramTitle, .needsDisplay = true});
  StartClient(words[1]);
  RunFrameLoop(window);
} catch (const std::exception& failure) {
  fmt::print(stderr, "{}\n", failure.what());
  return EXIT_FAILURE;
}
