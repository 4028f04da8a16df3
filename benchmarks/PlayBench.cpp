// The program's own work in each frame of a first visit, and of a tour of the lobby's popups, in real time. The popups
// are measured as the titles are: from the lobby on, which was built behind the load screen.

#include "app/Client.h"
#include "benchmarks/Bench.h"
#include "benchmarks/FrameCosts.h"
#include "devtools/plays/Actor.h"
#include "integration/ICasinoLoader.h"

namespace Pelzo {
namespace {

std::vector<Reading> MeasurePlay(const char* name, bool withLoadScreen) {
  Log::SetPrinting(false);
  Plays::Actor actor({.content = BUILT_CONTENT_FOLDER, .startClient = StartClient, .stepped = false});
  FrameCosts costs(actor.theatre);
  const auto loadScreenIsUp = [] { return App().GetWorld().FindFirst<ICasinoLoader>() != nullptr; };
  if (!withLoadScreen)
    actor.theatre.FrameEndedEvent += {&costs, [&] {
                                        if (loadScreenIsUp()) costs.Forget();
                                      }};
  actor.Perform(Plays::Play::Read(std::filesystem::path(PLAYS_FOLDER) / name));
  return {{"own_median_ms", 1000 * costs.Quantile(&FrameCost::own, 0.5), "ms"},
          {"own_p99_ms", 1000 * costs.Quantile(&FrameCost::own, 0.99), "ms"},
          {"own_worst_ms", 1000 * costs.Quantile(&FrameCost::own, 1), "ms"}};
}

const bool plays = AddLines("first_visit", [] { return MeasurePlay("first-visit.play", true); }) &&
                   AddLines("popups", [] { return MeasurePlay("popups.play", false); });

}  // namespace
}  // namespace Pelzo
