// The program's own work in each frame of a first visit, and of a tour of the lobby's popups, in real time.

#include "app/Client.h"
#include "benchmarks/Bench.h"
#include "benchmarks/FrameCosts.h"
#include "devtools/plays/Actor.h"

namespace Pelzo {
namespace {

std::vector<Reading> MeasurePlay(const char* name) {
  Log::SetPrinting(false);
  Plays::Actor actor({.content = BUILT_CONTENT_FOLDER, .startClient = StartClient, .stepped = false});
  const FrameCosts costs(actor.theatre);
  actor.Perform(Plays::Play::Read(std::filesystem::path(PLAYS_FOLDER) / name));
  return {{"own_median_ms", 1000 * costs.Quantile(&FrameCost::own, 0.5), "ms"},
          {"own_p99_ms", 1000 * costs.Quantile(&FrameCost::own, 0.99), "ms"},
          {"own_worst_ms", 1000 * costs.Quantile(&FrameCost::own, 1), "ms"}};
}

const bool plays = AddLines("first_visit", [] { return MeasurePlay("first-visit.play"); }) &&
                   AddLines("popups", [] { return MeasurePlay("popups.play"); });

}  // namespace
}  // namespace Pelzo
