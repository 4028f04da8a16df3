/*
 * Turns a spin message into the counts and wins of the free games. A message with neither a limit
 * nor a run gives no data; the others start from the last data known. The limit outlives its
 * message in savedMaxFreeGames. The multiplier goes out before the parameters, so whoever listens
 * to both already has it when the parameters come.
 */
#include "bonuses/freegames/FreeGamesParametersForwarder.h"

#include "engine/flow/data/DataForwarderUtility.h"

namespace Pelzo::Games {

namespace {

constexpr auto FreeGamesPath = "SpinResult.FreeGamesParameters";

}  // namespace

PELZO_REGISTER(FreeGamesParametersForwarder);
PELZO_REGISTER(MultiplierForwarder);

std::optional<IFreeGamesParameters> FreeGamesParametersForwarder::ExtractData(const INetworkData& spin) {
  const std::optional<int> maximum = Exactly<int>(spin["MaxFreeGames"]);
  const INetworkData run = spin.At(FreeGamesPath);
  if (!maximum && !run.IsObject()) return std::nullopt;

  IFreeGamesParameters data = Latest();
  data.MaxFreeGames = savedMaxFreeGames = maximum.value_or(savedMaxFreeGames);
  if (!run.IsObject()) return data;

  // Missing numbers take the fallback, and none falls below 0: 10 awarded and 12 used give 0
  // remaining, not -2.
  const auto count = [&](const char* key, int fallback = 0) {
    return std::max(Exactly<int>(run[key]).value_or(fallback), 0);
  };
  data.FreeGamesAwarded = count("FreeGamesAwarded");
  data.FreeGamesUsed = count("FreeGamesUsed");
  data.FreeGamesRemaining = count("FreeGamesRemaining", data.FreeGamesAwarded - data.FreeGamesUsed);
  data.AdditionalFreeGamesAwarded = count("AdditionalFreeGamesAwarded");
  // Replaces the limit in this data only, as savedMaxFreeGames keeps its value.
  data.MaxFreeGames = count("CheatedMaxFreeGames", savedMaxFreeGames);
  data.TotalBaseGameWin = Exactly<std::int64_t>(run["TotalBaseGameWin"]).value_or(0);
  data.TotalBonusWin = Exactly<std::int64_t>(run["TotalFreeGamesWin"]).value_or(0);
  return data;
}

void MultiplierForwarder::ForwardData(const INetworkData& spin) {
  const INetworkData run = spin.At(FreeGamesPath);
  if (run.IsObject()) MultiplierRecieved(Exactly<int>(run["FreeGamesMultiplier"]).value_or(0));
  FreeGamesParametersForwarder::ForwardData(spin);
}

}  // namespace Pelzo::Games
