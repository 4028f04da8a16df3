#include "devtools/plays/Theatre.h"

#include <cmath>

#include "devtools/cheats/Cheats.h"
#include "devtools/plays/Step.h"
#include "runtime/core/Random.h"
#include "runtime/core/Screen.h"
#include "runtime/device/LinkOpener.h"
#include "runtime/sound/SoundOutput.h"
#include "runtime/window/Window.h"

namespace Pelzo::Plays {

Theatre::ThrowawaySandbox::ThrowawaySandbox()
    : LocalSandbox{std::filesystem::temp_directory_path() / ("pelzo-play-" + NewGuid())} {}

Theatre::ThrowawaySandbox::~ThrowawaySandbox() {
  std::error_code ignored;
  std::filesystem::remove_all(stateFolder, ignored);
}

Theatre::Theatre(Options givenOptions)
    : options(std::move(givenOptions)),
      serverSeconds(Sandbox::ScenarioStartTime / 1000.0),
      server({.stateFolder = sandbox.stateFolder,
              .contentFolder = options.content,
              .gamePort = 0,
              .httpPort = 0,
              .clock = [this] { return std::llround(serverSeconds * 1000); },
              .scenario = "new"}),
      screenSize(Screen().size) {
  Restart();
}

void Theatre::RunFrame() {
  begun = true;
  server.Poll();
  FrameBeginsEvent();
  if (options.stepped) {
    App().RunFrame(options.frameLength);
  } else {
    pacer.RunFrame(Window::Instance());
  }
  FrameEndedEvent();
  serverSeconds += Time().UnscaledDelta();
  if (App().IsRestarting()) Restart();
}

Bitmap Theatre::TakePicture() {
  if (!Window::Existing())
    App().Provide<Window>(Window::Options{.size = screenSize, .offScreen = true, .drawsFrames = false});
  return Window::Instance().TakePicture();
}

void Theatre::Resize(glm::ivec2 size) {
  if (size.x < 480 || size.y < 270) throw PlayError("Expected a size of 480 by 270 at least.");
  Screen::Instance().size = screenSize = size;
  if (!options.stepped) Window::Instance().Resize(size);
  // Canvases follow in the next frame, and what hangs on their rectangles in the one after.
  for (int frame = 0; begun && frame < 2; ++frame) RunFrame();
}

void Theatre::Restart() {
  if (application) secondsBefore = Seconds();
  application.reset();
  std::filesystem::create_directories(playerFolder);
  application.emplace(Application::Options{.dataFolder = playerFolder, .stepped = options.stepped});
  Screen::Instance().size = screenSize;
  if (!options.stepped) App().Provide<Window>(Window::Options{.title = options.title, .size = screenSize});
  if (options.audible) App().Provide<SoundOutput>(SoundOutput::FullMix);
  Random::Instance().Seed(1);
  LinkOpener::Instance().reachesOutside = false;
  sandbox.Use();
  options.startClient(options.content);
  Cheats::Instance();
  pacer = {};
}

void Theatre::RestartOn(const std::string& device) {
  playerFolder = sandbox.stateFolder / ("player-on-" + device);
  Restart();
}

void Theatre::SetScenario(const std::string& name) {
  if (begun) throw PlayError("A scenario tells how the server starts, so it belongs in the first line.");
  server.SetScenario(name);
}

}  // namespace Pelzo::Plays
