// Three tours through all titles in one visit, on the stepped clock, but drawn as players see them.

#include <SDL.h>
#include <malloc.h>

#include <fstream>

#include "app/Client.h"
#include "benchmarks/Decodings.h"
#include "benchmarks/DrawnFrames.h"
#include "benchmarks/FrameCosts.h"
#include "devtools/plays/titles/Gambler.h"
#include "runtime/base/Text.h"
#include "runtime/window/Window.h"

namespace Pelzo {
namespace {

/// Of the whole process, with the local server and the software that draws in place of a graphics card.
double ResidentMegabytes() {
  std::ifstream status("/proc/self/status");
  std::string word;
  double kilobytes = 0;
  while (status >> word && word != "VmRSS:") continue;
  status >> kilobytes;
  return kilobytes / 1024;
}

void Visit(Plays::Actor& actor, const std::string& title, double& peak) {
  Plays::Gambler gambler(actor, title);
  gambler.Open(), gambler.FinishRound();
  gambler.Spin("Win.Line"), gambler.FinishRound();
  peak = std::max(peak, ResidentMegabytes());
  gambler.GoHome();
  actor.Wait(1);
}

std::vector<Reading> MeasureTours() {
  Log::SetPrinting(false);
  Plays::Actor actor({.content = BUILT_CONTENT_FOLDER, .startClient = StartClient, .frameLength = 1.0 / 20});
  const Decodings decodings;
  App().Provide<Window>(Window::Options{.size = {640, 360}, .offScreen = true, .decodesAhead = true});
  // The driver would keep all that belongs to frames which nobody waits for.
  SDL_Renderer& renderer = *SDL_GetRenderer(SDL_GL_GetCurrentWindow());
  actor.theatre.FrameEndedEvent += [&] { FinishDrawing(renderer); };
  actor.theatre.SetScenario("high-roller");
  Plays::Gambler(actor, "").LogIn();
  double peak = 0;
  std::vector<double> ends;
  while (ends.size() < 3) {
    for (const std::string& title : Split(CATALOGUE, ',')) Visit(actor, title, peak);
    // What the allocator keeps back for later requests varies from run to run, and is no growth.
    malloc_trim(0);
    ends.push_back(ResidentMegabytes());
  }
  return {{"peak_mb", peak, "MB"},
          {"textures_mb", PeakTextureMegabytes(), "MB"},
          {"growth_percent", 100 * (ends.back() / ends.front() - 1), "%"},
          {"pictures_again", 1.0 * decodings.Repeated(), "pictures"}};
}

const bool tour = AddLines("tour", MeasureTours);

}  // namespace
}  // namespace Pelzo
