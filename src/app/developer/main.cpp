// The start of the program that developers get: it also knows the workbench, the sandbox and plays.

#include <fmt/format.h>

#include <deque>

#include "app/Client.h"
#include "devtools/plays/Actor.h"
#include "devtools/workbench/Workbench.h"
#include "runtime/base/Print.h"
#include "runtime/base/Text.h"
#include "runtime/device/Device.h"
#include "runtime/window/FrameLoop.h"
#include "runtime/window/Window.h"

namespace Pelzo {
namespace {

constexpr auto Usage =
    "Usage: pelzo <content folder> [--dev] [--sandbox <state folder>] [--play <file.play> [--late <seconds>] "
    "[--stepped [--record]]]";

struct Arguments {
  std::filesystem::path content;
  bool workbench = false;
  std::optional<Plays::LocalSandbox> sandbox;
  std::optional<std::filesystem::path> play;
  /// The seconds by which the server's answers come late.
  double late = 0;
  bool stepped = false;
  bool record = false;
};

Arguments ReadArguments(std::deque<std::string> words) {
  const auto take = [&] {
    if (words.empty()) throw std::invalid_argument(Usage);
    const std::string word = words.front();
    words.pop_front();
    return word;
  };
  Arguments arguments;
  while (!words.empty()) {
    const std::string word = take();
    if (word == "--dev") {
      arguments.workbench = true;
    } else if (word == "--sandbox") {
      arguments.sandbox = {take()};
    } else if (word == "--play") {
      arguments.play = take();
    } else if (word == "--late") {
      const auto seconds = ParseNumber<double>(take());
      if (!seconds) throw std::invalid_argument(fmt::format("--late takes a number of seconds. {}", Usage));
      arguments.late = *seconds;
    } else if (word == "--stepped") {
      arguments.stepped = true;
    } else if (word == "--record") {
      arguments.record = true;
    } else if (arguments.content.empty() && !word.starts_with('-')) {
      arguments.content = word;
    } else {
      throw std::invalid_argument(fmt::format("\"{}\" is not known. {}", word, Usage));
    }
  }
  if (arguments.content.empty()) throw std::invalid_argument(Usage);
  if (!arguments.play && (arguments.late > 0 || arguments.stepped || arguments.record)) {
    throw std::invalid_argument(
        fmt::format("--late, --stepped and --record are for a play. Expected --play and its file, too. {}", Usage));
  }
  return arguments;
}

void PerformPlay(const Arguments& arguments) {
  const Plays::Play play = Plays::Play::Read(*arguments.play);
  const char* pictureFolder = std::getenv("PELZO_PICTURES");
  // A failure tells what matters of the log.
  Log::SetPrinting(!arguments.stepped);
  Plays::Actor actor({.content = arguments.content,
                      .startClient = StartClient,
                      .stepped = arguments.stepped,
                      .audible = arguments.stepped && arguments.record,
                      .title = ProgramTitle},
                     pictureFolder ? pictureFolder : "");
  actor.Server().script.lateness = arguments.late;
  actor.Perform(play);
  fmt::print("The play \"{}\" went as written.\n", play.name);
}

/// Says whether the client asks for another start.
bool LetAPersonPlay(const Arguments& arguments) {
  const auto& sandbox = arguments.sandbox;
  Application application({.dataFolder = sandbox ? sandbox->PlayerFolder() : Device::DefaultDataFolder()});
  OpenPlayerFiles();
  Window& window = application.Provide<Window>(Window::Options{.title = ProgramTitle, .needsDisplay = true});
  if (sandbox) sandbox->Use();
  StartClient(arguments.content);
  if (arguments.workbench) Casino::Workbench::Instance();
  return RunFrameLoop(window);
}

}  // namespace
}  // namespace Pelzo

int main(int count, char** words) try {
  if (count > 1 && words[1] == std::string_view("--help")) {
    fmt::print("{}\n", Pelzo::Usage);
    return EXIT_SUCCESS;
  }
  const Pelzo::Arguments arguments = Pelzo::ReadArguments({words + 1, words + count});
  if (arguments.play) {
    Pelzo::PerformPlay(arguments);
  } else {
    while (Pelzo::LetAPersonPlay(arguments)) continue;
  }
} catch (const std::exception& failure) {
  Pelzo::Print("{}\n", failure.what());
  return EXIT_FAILURE;
}
