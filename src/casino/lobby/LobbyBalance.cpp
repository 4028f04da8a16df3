#include "casino/lobby/LobbyBalance.h"

#include "host/errors/ErrorLogger.h"
#include "model/ClampedSum.h"

namespace Pelzo::Casino {

void LobbyBalance::ShowAfterLogin(const BalanceTally& tally) {
  Announce(std::nullopt, std::nullopt, tally);
  ShowLevel();
}

void LobbyBalance::ShowLevel() {
  if (const PlayerModel* player = model.Player()) LevelEvent(player->Level, player->LevelProgress);
}

void LobbyBalance::HideQueuedCoins() {
  const std::int64_t queued = model.Events.TotalCoinsFromQueuedEvents();
  if (model.Player() && queued > 0 && shown > model.Player()->Coins - queued) Show({.duration = 0});
}

void LobbyBalance::Announce(Amount withheld, Amount wager, const BalanceTally& tally) {
  if (!model.Player()) return;
  const std::int64_t coins = model.Player()->Coins;
  const std::int64_t queued = model.Events.TotalCoinsFromQueuedEvents();
  const std::int64_t unseen = ClampedSum(ClampedSum(queued, withheld.value_or(0)), wager.value_or(0));
  const std::int64_t balance = ClampedSum(coins, -std::max<std::int64_t>(unseen, 0));
  if (balance < 0) {
    ErrorLogger::Log(fmt::format("balance < 0 = {}; Coins = {}, TotalCoinsFromQueuedEvents = {}{}{}", balance, coins,
                                 queued, withheld ? fmt::format(", CoinsWitheldByGame = {}", *withheld) : "",
                                 wager ? fmt::format(", wager = {}", *wager) : ""));
  }
  shown = std::max<std::int64_t>(balance, 0);
  BalanceEvent(shown, tally);
}

}  // namespace Pelzo::Casino
