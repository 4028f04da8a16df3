#include "casino/lobby/LobbyBalance.h"

#include "host/errors/ErrorLogger.h"
#include "host/network/messages/ServerCommands.h"
#include "model/ClampedSum.h"

namespace Pelzo::Casino {
namespace {

/// Replies whose coins show at once, as the player has just taken them, or as no roll-up is going to show them.
constexpr std::array ShownAtOnce{ServerCommands::CollectGifts, ServerCommands::HourlyBonusCollect,
                                 ServerCommands::DailyBonusCollect, ServerCommands::LateSpin};

}  // namespace

LobbyBalance::LobbyBalance(const CasinoModel& model, LobbyLocks& locks) : model(model), locks(locks) {
  locks.Watch(Control::Balance, {this, [this](bool isRoundOver) {
                                   if (isRoundOver) Settle();
                                 }});
}

void LobbyBalance::Show(const BalanceTally& tally) { Announce(tally, Hidden(), Withheld()); }

void LobbyBalance::ShowAtLogin(float duration) { Announce({.duration = duration}, 0, ""); }

void LobbyBalance::ShowLevel() {
  if (const PlayerModel* player = model.Player()) LevelEvent(player->Level, player->LevelProgress);
}

void LobbyBalance::HideQueuedCoins() {
  // An event may come ahead of its coins, and a roll-up that is due puts the balance right anyway.
  if (unseen || shown == 0) return;
  if (shown > Owned() && model.Events.TotalCoinsFromQueuedEvents() > 0) Show({.duration = 0});
}

void LobbyBalance::Stake(std::int64_t wager) {
  unseen = ClampedSum(model.CoinsWitheldByGame, wager);
  Announce({.duration = 0}, Hidden(), fmt::format("{}, wager = {}", Withheld(), wager));
}

void LobbyBalance::ShowWin(const BalanceTally& tally) {
  unseen.reset();
  Show(tally);
}

void LobbyBalance::Settle(const BalanceTally& tally) {
  if (unseen) ShowWin(tally);
}

std::int64_t LobbyBalance::Owned() const {
  const std::int64_t queued = std::max<std::int64_t>(model.Events.TotalCoinsFromQueuedEvents(), 0);
  return ClampedDifference(model.Player() ? model.Player()->Coins : 0, queued);
}

void LobbyBalance::HoldBack(const INetworkData& message, std::int64_t ownedBefore) {
  if (IsOneOf(message.Command(), ShownAtOnce)) return;
  const std::int64_t more = ClampedDifference(Owned(), ownedBefore);
  // A bonus asks for its results without a stake, and a new session may tell them ahead of the reply.
  if (!unseen && more > 0 && locks.Holds(Lock::Round)) unseen = model.CoinsWitheldByGame;
  if (unseen) unseen = std::max<std::int64_t>(ClampedSum(*unseen, more), 0);
}

std::string LobbyBalance::Withheld() const {
  return fmt::format(", CoinsWitheldByGame = {}", model.CoinsWitheldByGame);
}

void LobbyBalance::Announce(const BalanceTally& tally, std::int64_t hidden, std::string_view hiddenText) {
  if (!model.Player()) return;
  const std::int64_t balance = ClampedDifference(Owned(), hidden);
  if (balance < 0) {
    ErrorLogger::Log(fmt::format("balance < 0 = {}; Coins = {}, TotalCoinsFromQueuedEvents = {}{}", balance,
                                 model.Player()->Coins, model.Events.TotalCoinsFromQueuedEvents(), hiddenText));
  }
  const std::int64_t before = std::exchange(shown, std::max<std::int64_t>(balance, 0));
  // Told the same again, the bar would count anew and fall behind the overlay. Only a jump or sounds are worth that.
  if (shown != before || tally.duration == 0 || tally.playSounds) BalanceEvent(shown, tally);
}

}  // namespace Pelzo::Casino
