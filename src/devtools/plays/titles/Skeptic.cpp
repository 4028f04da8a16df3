#include "devtools/plays/titles/Skeptic.h"

#include "cabinet/dash/DashController.h"
#include "casino/lobby/CasinoController.h"
#include "devtools/plays/Theatre.h"
#include "integration/IGameLayer.h"

namespace Pelzo::Plays {
namespace {

template <class T>
T* Locate(Ref<T>& component) {
  if (!component) component = App().GetWorld().FindFirst<T>();
  return component ? &*component : nullptr;
}

/// An amount such as "12,000", and 0 for anything else, as an offer of "5x" is no win yet.
std::int64_t CoinsIn(std::string text) {
  std::erase(text, ',');
  const bool isAmount =
      !text.empty() && text.size() < 19 && std::ranges::all_of(text, [](unsigned char c) { return std::isdigit(c); });
  return isAmount ? std::stoll(text) : 0;
}

}  // namespace

Skeptic::Skeptic(Theatre& theatre) : theatre(theatre) {
  theatre.FrameEndedEvent += {this, &Skeptic::FrameEndedHandler};
}

void Skeptic::FrameEndedHandler() {
  const auto* lobby = Locate(casino);
  if (!lobby || !lobby->IsInitialized() || !casino->Parts().Model.Player()) return;
  CheckBalance();
  CheckWinMeter();
}

void Skeptic::CheckBalance() {
  const Casino::Lobby& lobby = casino->Parts();
  if (std::exchange(balance, lobby.Balance.Shown()) == lobby.Balance.Shown()) return;
  const std::int64_t coins = Ledger(theatre.StateFolder(), std::stoi(lobby.Model.Player()->AccountId)).Coins();
  if (balance > coins) Log::Error("The balance is shown as {}, while the server has {}.", balance, coins);
}

void Skeptic::CheckWinMeter() {
  const IGameLayer* game = Existing<IGameLayer>();
  if (!game || !game->Loaded() || !Locate(dash)) return;
  const Label& label = *dash->winMeter->winLabel;
  const bool countsUnseen = dash->winMeter->WinAnimationActive() && label.color.a <= 0;
  if (!std::exchange(countedUnseen, countsUnseen) && countsUnseen) Log::Error("A win is counted out of sight.");
  const std::int64_t shown = label.color.a > 0 ? CoinsIn(label.Text()) : 0;
  if (std::exchange(win, shown) == shown || shown == 0) return;
  const auto wins =
      Ledger(theatre.StateFolder(), std::stoi(casino->Parts().Model.Player()->AccountId)).WinsOf(game->GameName());
  if (shown > std::ranges::max(wins))
    Log::Error("The win is shown as {}, while the server has told {}.", shown, std::ranges::max(wins));
}

}  // namespace Pelzo::Plays
