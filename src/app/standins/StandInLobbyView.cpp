/*
 * Turns the model's figures into labels, a bar and a short list. The lobby calls ShowPlayer after
 * each message, which also looks up the store's first offer and keeps it for the buy button.
 * ShowBalance gets its number from the lobby and not from the model, as some coins may have to
 * wait. The server's clock needs no message and is written anew each frame.
 */
#include "app/standins/StandInLobbyView.h"

#include "model/CoinUtils.h"
#include "runtime/base/Text.h"

namespace Pelzo::Casino {
namespace {

using Self = StandInLobbyView;

std::string CoinText(std::int64_t coins) {
  return R"(<sprite name="Coin">)" + CoinUtils::ConvertNumberToCoinString(coins);
}

/// "TriggerDailyBonus" becomes "Daily Bonus".
std::string Caption(std::string_view eventType) {
  // Both words are dropped wherever they stand. A space goes only between a small letter and a
  // capital, so that capitals in a row stay together: "TriggerBuyVIPPopup" becomes "Buy VIP".
  std::string words;
  for (const char letter : ReplaceAll(ReplaceAll(eventType, "Trigger", ""), "Popup", "")) {
    if (std::isupper(letter) && !words.empty() && std::islower(words.back())) words += ' ';
    words += letter;
  }
  return words;
}

std::string TimeOfDay(std::int64_t milliseconds) {
  // Whole days fall away: 90,061,000 ms are 90,061 seconds, or 25 hours, 1 minute and 1 second,
  // and give "01:01:01".
  const std::int64_t seconds = milliseconds / 1000;
  return fmt::format("{:02}:{:02}:{:02}", seconds / 3600 % 24, seconds / 60 % 60, seconds % 60);
}

}  // namespace

PELZO_REGISTER(StandInLobbyView);

void StandInLobbyView::Describe(Description<Self>& d) {
  d.Base<AnimatedComponent>()
      .Field("playerName", &Self::playerName, Required)
      .Field("standing", &Self::standing, Required)
      .Field("levelProgress", &Self::levelProgress, Required)
      .Field("balance", &Self::balance, Required)
      .Field("serverClock", &Self::serverClock, Required)
      .Field("offerCoins", &Self::offerCoins, Required)
      .Field("offerPrice", &Self::offerPrice, Required)
      .Field("buyButton", &Self::buyButton, Required)
      .Field("eventList", &Self::eventList, Required)
      .Field("eventRow", &Self::eventRow, Required)
      .Field("noEvents", &Self::noEvents)
      .Field("mostRows", &Self::mostRows);
}

void StandInLobbyView::ShowPlayer(const CasinoModel& model) {
  // Before there is a player, the labels keep what they show, but the offer is still looked up.
  if (const PlayerModel* player = model.Player()) {
    playerName->SetPlainText(player->Name);
    standing->SetText(fmt::format("Level {}  •  {} VIP", player->Level, VIPTier::GetTierString(player->VipLevel)));
    levelProgress->SetBarProgress(player->LevelProgress, 0);
  }
  const auto& store = model.Inventory().CoinStore;
  // Taken anew each time, so an offer that has left the store is dropped here and its button goes
  // with it.
  offer = store && !store->Inventory.empty() ? store->Inventory.front() : nullptr;
  ShowOffer();
}

void StandInLobbyView::ShowBalance(std::int64_t coins, float duration) {
  // Most messages leave the balance as it is, and must not cut a count short.
  if (std::exchange(shownCoins, coins) == coins) return;
  balance->TallyDuration = duration;
  // A duration of 0 sets the balance without counting.
  balance->SetBalance(coins, duration > 0, duration > 0);
}

void StandInLobbyView::List(const IEventData& event) {
  SetActive(noEvents, false);
  Object& row = eventRow.Instantiate(eventList.Get());
  // New rows go to the top, so the last child is always the oldest.
  row.SetSiblingIndex(0);
  const auto labels = row.FindAllInChildren<Label>();
  // The first label in the row takes the caption and the last one the coins, so the template needs
  // them in this order. Labels in between stay as they are.
  labels.front()->SetText(Caption(event.Type()));
  labels.back()->SetText(event.TotalCoinsAwarded > 0 ? CoinText(event.TotalCoinsAwarded) : "");
  // One row is added at a time, so taking away one is enough: with mostRows at 5, the sixth row is
  // child 5.
  if (std::cmp_greater(eventList->ChildCount(), mostRows)) eventList->Child(mostRows).Destroy();
}

void StandInLobbyView::StartStep() {
  AnimatedComponent::StartStep();
  // The offer is read at the click and not now, so the purchase is for the one then on show.
  buyButton->ClickEvent += {this, [this] { BuyEvent(offer.Text("id"), offer.Text("storeId")); }};
}

void StandInLobbyView::FrameStep() { serverClock->SetText(TimeOfDay(CasinoModel::ServerTime())); }

void StandInLobbyView::ShowOffer() {
  buyButton->SetActive(static_cast<bool>(offer));
  offerCoins->SetText(offer ? CoinText(offer.Long("deliverables.Coins.totalAmount")) : "");
  offerPrice->SetText("$" + FormatNumber(offer.Double("priceList.USD.salePrice"), "0.00"));
}

}  // namespace Pelzo::Casino
