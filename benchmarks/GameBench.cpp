// Plays each title in real time, from its launch through two wins and a bonus, with every picture shown for the first
// time. Each line is that of the title that does worst in it. TITLES=Halvard,Sollux plays only those.

#include "app/Client.h"
#include "benchmarks/Bench.h"
#include "benchmarks/FrameCosts.h"
#include "cabinet/GameLayer.h"
#include "devtools/plays/titles/Gambler.h"
#include "runtime/base/Text.h"

namespace Pelzo {
namespace {

/// The seconds from the host's request to load the game until it can be shown.
double TimeLaunch(Plays::Actor& actor, Plays::Gambler& gambler) {
  double seconds = 0;
  const Tracked whileLoading;
  actor.theatre.FrameEndedEvent += {&whileLoading, [&] {
                                      if (GameLayer::Instance().Loading()) seconds += Time().UnscaledDelta();
                                    }};
  gambler.Open();
  return seconds;
}

std::vector<Reading> MeasureTitle(const std::string& title) {
  Plays::Actor actor({.content = BUILT_CONTENT_FOLDER, .startClient = StartClient, .stepped = false});
  actor.theatre.SetScenario("high-roller");
  Plays::Gambler gambler(actor, title);
  // The first visit fills the cache.
  gambler.LogIn(), gambler.Open();
  actor.theatre.Restart();
  gambler.LogIn();
  actor.Wait(2);

  const FrameCosts costs(actor.theatre);
  const double launch = TimeLaunch(actor, gambler);
  gambler.FinishRound();
  std::vector<std::string> cheats = Plays::Gambler::OneCheatOfEachFeature();
  cheats.resize(std::min<std::size_t>(cheats.size(), 1));
  cheats.insert(cheats.begin(), {"Win.Line", "Win.Big"});
  for (const std::string& cheat : cheats) gambler.Spin(cheat), gambler.FinishRound();

  return {{"own_ms", 1000 * costs.Quantile(&FrameCost::own, 0.5), "ms " + title},
          {"driver_ms", 1000 * costs.Quantile(&FrameCost::driver, 0.5), "ms " + title},
          {"own_p99_ms", 1000 * costs.Quantile(&FrameCost::own, 0.99), "ms " + title},
          {"own_worst_ms", 1000 * costs.Quantile(&FrameCost::own, 1), "ms " + title},
          {"screens_filled", costs.Quantile(&FrameCost::screensFilled, 0.5), "screens " + title},
          {"draw_calls", costs.Quantile(&FrameCost::drawCalls, 0.5), "calls " + title},
          {"textures_mb", PeakTextureMegabytes(), "MB " + title},
          {"launch_ms", 1000 * launch, "ms " + title}};
}

std::vector<Reading> MeasureTitles() {
  Log::SetPrinting(false);
  const char* chosen = std::getenv("TITLES");
  std::vector<Reading> worst;
  for (const std::string& title : Split(chosen ? chosen : CATALOGUE, ',')) {
    const std::vector<Reading> readings = MeasureTitle(title);
    if (worst.empty()) worst = readings;
    for (std::size_t i = 0; i < readings.size(); ++i)
      worst[i] = std::ranges::max(worst[i], readings[i], {}, &Reading::value);
  }
  return worst;
}

const bool game = AddLines("game", MeasureTitles);

}  // namespace
}  // namespace Pelzo
