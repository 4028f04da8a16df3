#include <fmt/format.h>

#include <deque>

#include "app/Autopilot.h"
#include "app/Client.h"
#include "runtime/device/Device.h"
#include "runtime/window/FrameLoop.h"
#include "runtime/window/Window.h"

namespace Pelzo {
namespace {

struct Arguments {
  std::filesystem::path shippedContent;
  bool showcase = false;
  std::optional<std::filesystem::path> checkPicture;
};

Arguments ReadArguments(std::deque<std::string> words) {
  const auto take = [&] {
    if (words.empty()) throw std::invalid_argument("Usage: pelzo <content folder> [showcase] [--check <picture.png>]");
    const std::string word = words.front();
    words.pop_front();
    return word;
  };
  Arguments arguments{.shippedContent = take()};
  while (!words.empty()) {
    const std::string word = take();
    if (word == "showcase") {
      arguments.showcase = true;
    } else if (word == "--check") {
      arguments.checkPicture = take();
    } else {
      throw std::invalid_argument(fmt::format(R"(Expected "showcase" or "--check", but found "{}".)", word));
    }
  }
  return arguments;
}

int Play(const Arguments& arguments) {
  Application application({.dataFolder = Device::DefaultDataFolder()});
  Window& window = application.Provide<Window>(Window::Options{.title = "Tumbo Slots"});
  const Autopilot* autopilot =
      arguments.checkPicture ? &application.Provide<Autopilot>(*arguments.checkPicture) : nullptr;
  if (arguments.showcase) {
    StartShowcase(arguments.shippedContent);
  } else {
    StartClient(arguments.shippedContent);
  }
  RunFrameLoop(window);
  return !autopilot || autopilot->Succeeded() ? EXIT_SUCCESS : EXIT_FAILURE;
}

}  // namespace
}  // namespace Pelzo

int main(int count, char** words) try {
  return Pelzo::Play(Pelzo::ReadArguments({words + 1, words + count}));
} catch (const std::exception& failure) {
  fmt::print(stderr, "{}\n", failure.what());
  return EXIT_FAILURE;
}
