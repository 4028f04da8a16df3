#include "sandbox/store/Offers.h"

#include <cmath>

namespace Pelzo::Sandbox {
namespace {

std::string OfferTopic(const std::string& id) { return "offer/" + id; }

}  // namespace

Json Offers::Make(PlayerId player, const Offer& offer) {
  const Json terms = {offer.price, offer.coins, offer.extraCoins, offer.salePrice, offer.event};
  for (const PlayerId keeper : {player, Nobody}) {
    if (house.memory.Recall(keeper, OfferTopic(offer.id)) != terms)
      house.memory.Keep(keeper, OfferTopic(offer.id), terms);
  }

  Json record = {{"id", offer.id}, {"storeId", StoreIdOf(offer)}};
  record["deliverables"] = {{"Coins", {{"amount", offer.coins}, {"totalAmount", offer.coins + offer.extraCoins}}},
                            {"VIPXP", {{"amount", VipPointsFor(player, offer)}}}};
  record["priceList"]["USD"] = {{"amount", offer.price}, {"currency", "USD"}};
  if (!offer.salePrice.empty()) record["priceList"]["USD"]["salePrice"] = offer.salePrice;
  return record;
}

std::optional<Offer> Offers::Find(PlayerId player, const std::string& id) {
  Json terms = house.memory.Recall(player, OfferTopic(id));
  if (!terms.is_array()) terms = house.memory.Recall(Nobody, OfferTopic(id));
  if (!terms.is_array()) return std::nullopt;
  return Offer{id, terms[0], terms[1], terms[2], terms[3], terms[4]};
}

int Offers::VipPointsFor(PlayerId player, const Offer& offer) {
  const double dollars = std::stod(offer.salePrice.empty() ? offer.price : offer.salePrice);
  const auto points = std::llround(dollars * At(house.rules, "store.vipPointsPerDollar").get<int>());
  return static_cast<int>(house.WithVipExtra(player, "vipXPPercentExtra", points));
}

}  // namespace Pelzo::Sandbox
