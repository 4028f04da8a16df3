#include "sandbox/store/PiggyBank.h"

namespace Pelzo::Sandbox {
namespace {

constexpr auto PiggyBankEvent = "PurchasePiggyBank";

}  // namespace

PiggyBank::PiggyBank(House& house, Store& store, Calendar& calendar) : house(house), store(store), calendar(calendar) {
  house.RoundEnded += {this, &PiggyBank::Feed};
  store.Sold += {this, &PiggyBank::Empty};
}

std::int64_t PiggyBank::CoinsOf(PlayerId player) {
  return house.memory.Recall(player, "piggyBank").value("coins", rules.at("start").get<std::int64_t>());
}

void PiggyBank::ComposeData(Call& call, Json& data) {
  Offer offer{.id = "piggy_bank", .price = rules.at("price"), .coins = CoinsOf(call.player), .event = PiggyBankEvent};
  const Json& skin = rules.at(IsFull(call.player) ? "fullSkin" : "skin");
  data = {{"defaultAssetId", skin}, {"assetId", skin}, {"capped", IsFull(call.player)}};

  if (const Json sale = calendar.Running(call.player, "PiggyBankSale"); !sale.is_null()) {
    const std::string percent = At(sale, "opening.data.bonusPercent");
    offer.id += "_sale";
    offer.extraCoins = offer.coins * std::stoi(percent) / 100;
    data.update({{"assetId", sale.at("skin")},
                 {"oldTotal", offer.coins},
                 {"bonusPercent", percent},
                 {"expiryTime", sale["expiryTime"]}});
  }
  data.update({{"total", offer.coins + offer.extraCoins}, {"inventory", store.offers.Make(call.player, offer)}});
}

void PiggyBank::Feed(Call& call, const FinishedRound& round) {
  if (IsFull(call.player)) return;
  const std::int64_t saved = round.wager * rules.at("percentOfWagers").get<int>() / 100;
  Keep(call, std::min(CoinsOf(call.player) + saved, rules.at("full").get<std::int64_t>()));
  if (!IsFull(call.player)) return;

  Json data;
  ComposeData(call, data);
  call.Push({{"type", "NOTIFICATION"},
             {"command", "PiggyBankCapped"},
             {"data", {{"total", data["total"]}, {"product", data["inventory"]}}}});
}

void PiggyBank::Empty(Call& call, const Offer& offer) {
  if (offer.event == PiggyBankEvent) Keep(call, rules.at("start"));
}

void PiggyBank::Keep(Call& call, std::int64_t coins) {
  house.memory.Keep(call.player, "piggyBank", {{"coins", coins}});
  bank.PushIfChanged(call);
  cap.PushIfChanged(call);
}

}  // namespace Pelzo::Sandbox
