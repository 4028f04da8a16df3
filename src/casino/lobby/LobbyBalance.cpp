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
                                   if (isRoundOver && unseen) ShowWin({});
                                 }});
}

void LobbyBalance::Show(const BalanceTally& tally) { Announce(tally, Hidden(), Withheld()); }

void LobbyBalance::ShowAtLogin(float duration) { Announce({.duration = duration}, 0, ""); }

void LobbyBalance::ShowLevel() {
  if (const PlayerModel* player = model.Player()) LevelEvent(player->Level, player->LevelProgress);
}

void LobbyBalance::HideExcess() {
  // An event may come ahead of its coins, and a roll-up that is due puts the balance right anyway.
  if (!unseen && shown != 0 && shown > Owned()) Show({.duration = 0});
}

void LobbyBalance::Stake(std::int64_t wager) {
  EndSpin();
  unseen = ClampedSum(Hidden(), wager);
  stake = wager;
  Announce({.duration = 0}, Hidden(), fmt::format("{}, wager = {}", Withheld(), wager));
}

void LobbyBalance::ShowWin(const BalanceTally& tally) {
  EndSpin();
  Show(tally);
}

void LobbyBalance::Settle(const BalanceTally& tally) {
  stake = 0;
  if (unseen) ShowWin(tally);
}

std::int64_t LobbyBalance::Owned() const {
  const std::int64_t queued = std::max<std::int64_t>(model.Events.TotalCoinsFromQueuedEvents(), 0);
  return ClampedDifference(model.Player() ? model.Player()->Coins : 0, queued);
}

void LobbyBalance::HoldBack(const INetworkData& message, std::int64_t ownedBefore) {
  if (IsOneOf(message.Command(), ShownAtOnce)) return;
  const std::int64_t more = ClampedDifference(Owned(), ownedBefore);
  const bool tellsOfSpin = more < 0 || IsOneOf(message.Command(), ServerCommands::Spins) ||
                           IsOneOf(message.Command(), ServerCommands::SessionStarts);
  if (tellsOfSpin) stake = 0;
  const bool isOverdue = tellsOfSpin && std::exchange(untold, 0) > 0 && !unseen;
  // The game may withhold coins by now that only the next message brings.
  if (isOverdue && ClampedDifference(Owned(), Hidden()) > shown) return Show();
  // A bonus asks for its results without a stake, and a new session may tell them ahead of the reply.
  if (!unseen && more > 0 && locks.Holds(Lock::Round)) unseen = model.CoinsWitheldByGame;
  if (unseen) unseen = std::max<std::int64_t>(ClampedSum(*unseen, more), 0);
}

void LobbyBalance::EndSpin() {
  untold = ClampedSum(untold, std::exchange(stake, 0));
  unseen.reset();
}

std::int64_t LobbyBalance::Hidden() const {
  // What the game withholds of a spin is not here before the lobby hears of that.
  const bool isAllTold = stake == 0 && untold == 0;
  return std::max(unseen.value_or(untold), isAllTold ? model.CoinsWitheldByGame : 0);
}

std::string LobbyBalance::Withheld() const {
  return fmt::format(", CoinsWitheldByGame = {}", model.CoinsWitheldByGame);
}

void LobbyBalance::Announce(const BalanceTally& tally, std::int64_t hidden, std::string_view hiddenText) {
  if (!model.Player()) return;
  const std::int64_t balance = ClampedDifference(Owned(), hidden);
  // Spins that the lobby has yet to hear of may have won.
  if (balance < 0 && untold == 0) {
    ErrorLogger::Log(fmt::format("balance < 0 = {}; Coins = {}, TotalCoinsFromQueuedEvents = {}{}", balance,
                                 model.Player()->Coins, model.Events.TotalCoinsFromQueuedEvents(), hiddenText));
  }
  const std::int64_t before = std::exchange(shown, std::max<std::int64_t>(balance, 0));
  // Told the same again, the bar would count anew and fall behind the overlay. Only a jump or sounds are worth that.
  if (shown != before || tally.duration == 0 || tally.playSounds) BalanceEvent(shown, tally);
}

}  // namespace Pelzo::Casino
