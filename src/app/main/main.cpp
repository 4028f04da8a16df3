// The start of the program that players get. Developers get the one in app/developer.

#include <fmt/format.h>

#include "app/Client.h"
#include "runtime/base/Print.h"
#include "runtime/device/Device.h"
#include "runtime/window/FrameLoop.h"
#include "runtime/window/MessageBox.h"
#include "runtime/window/Window.h"

constexpr auto Usage =
    "Usage: pelzo [<content folder>]\n"
    "Without a folder, it plays with the content that lies beside it.";

namespace Pelzo {
namespace {

/// Says whether the client asks for another start.
bool RunClient(const std::filesystem::path& content) {
  Application application({.dataFolder = Device::DefaultDataFolder()});
  OpenPlayerFiles();
  Window& window = application.Provide<Window>(Window::Options{.title = ProgramTitle, .needsDisplay = true});
  StartClient(content);
  return RunFrameLoop(window);
}

}  // namespace
}  // namespace Pelzo

int main(int count, char** words) try {
  using namespace Pelzo;
  const std::string_view word = count > 1 ? words[1] : "";
  if (word == "--help") {
    fmt::print("{}\n", Usage);
    return EXIT_SUCCESS;
  }
  if (count > 2 || word.starts_with('-')) throw std::invalid_argument(Usage);
  while (RunClient(word.empty() ? Device::ProgramFolder() / "content" : word)) continue;
} catch (const std::exception& failure) {
  Pelzo::Print("{}\n", failure.what());
  // Who has started the game from an icon sees no terminal.
  Pelzo::ShowMessageBox(Pelzo::ProgramTitle, failure.what());
  return EXIT_FAILURE;
}
