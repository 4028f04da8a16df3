// Three tours through all titles in one visit, on the stepped clock. Each title is drawn, so that it has its textures.

#include <malloc.h>

#include <fstream>

#include "app/Client.h"
#include "benchmarks/Bench.h"
#include "benchmarks/FrameCosts.h"
#include "devtools/plays/titles/Gambler.h"
#include "runtime/base/Text.h"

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
  actor.theatre.TakePicture();
  peak = std::max(peak, ResidentMegabytes());
  gambler.GoHome();
  actor.Wait(1);
  actor.theatre.TakePicture();
}

std::vector<Reading> MeasureTours() {
  Log::SetPrinting(false);
  Plays::Actor actor({.content = BUILT_CONTENT_FOLDER, .startClient = StartClient});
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
          {"growth_percent", 100 * (ends.back() / ends.front() - 1), "%"}};
}

const bool tour = AddLines("tour", MeasureTours);

}  // namespace
}  // namespace Pelzo
