#include "sandbox/store/Deal.h"

namespace Pelzo::Sandbox {
namespace {

constexpr auto DealId = "deal";

}  // namespace

Deal::Deal(House& house, Store& store) : house(house), store(store) {
  store.Stocked += {this, &Deal::Stock};
  store.Sold += {this, &Deal::Withdraw};
}

void Deal::Stock(Call& call, Json& update) {
  if (house.clock() < house.memory.Recall(call.player, "deal").value("backAt", std::int64_t{0})) return;
  const Offer deal{.id = DealId,
                   .price = rules.at("usualPrice"),
                   .coins = house.WithVipExtra(call.player, "coinPackagePercentExtra", rules.at("coins")),
                   .salePrice = rules.at("price")};
  update["dealButton"] = {{"assetId", rules.at("assetId")},
                          {"expiryTime", MidnightAfter(house.clock())},
                          {"promoText", rules.at("promoText")},
                          {"product", store.offers.Make(call.player, deal)}};
}

void Deal::Withdraw(Call& call, const Offer& offer) {
  if (offer.id == DealId) house.memory.Keep(call.player, "deal", {{"backAt", MidnightAfter(house.clock())}});
}

}  // namespace Pelzo::Sandbox
