#include "cabinet/dash/BetLadder.h"

#include <algorithm>

#include "runtime/base/Log.h"

namespace Pelzo {

void BetLadder::ReadMachine(const INetworkData& data) {
  gameId = data.Text("machineId");
  stops.clear();
  for (const INetworkData& stop : data.At("machineInfo.BetStops")) {
    stops.push_back({stop.Long("perLine"), stop.Int("level"), stop.Long("totalWager")});
  }
  if (stops.empty()) Log::Warning("The machine \"{:.80}\" came without any \"BetStops\".", gameId);
  casinoProgressiveActive = data.Bool("casinoProgressiveActive") && qualifyingBetLookup.contains(gameId);
  progressiveBetMultiplier = data.Float("machineInfo.bonusBetPremium", 1);
}

void BetLadder::ReadQualifyingStops(const INetworkData& data) {
  for (const INetworkData& game : data["casinoMinBetIndices"]) {
    if (const auto index = game.Try<int>()) qualifyingBetLookup[game.Name()] = std::max(*index, 0);
  }
}

int BetLadder::TopIndex() const {
  return std::ranges::count_if(stops, [&](const BetStop& stop) { return stop.UnlockLevel <= playerLevel; }) - 1;
}

std::optional<int> BetLadder::FirstLockedIndex() const {
  const auto locked = std::ranges::find_if(stops, [&](const BetStop& stop) { return stop.UnlockLevel > playerLevel; });
  return locked == stops.end() ? std::nullopt : std::optional<int>(locked - stops.begin());
}

std::int64_t BetLadder::Wager(int index, Casino::CoinRounding rounding) const {
  return Casino::ScaleCoins((*this)[index].TotalWager, Qualifies(index) ? progressiveBetMultiplier : 1, rounding);
}

}  // namespace Pelzo
