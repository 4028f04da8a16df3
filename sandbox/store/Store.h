#pragma once

#include "sandbox/house/Bulletin.h"
#include "sandbox/store/Offers.h"

namespace Pelzo::Sandbox {

/// What is on sale, and the delivery of what was paid for.
class Store {
 public:
  explicit Store(House& house);

  /// With the "data" of a "StoreInventoryUpdate", for a feature to add its offer. The update is always sent whole, and
  /// again whenever it changes.
  Hook<Json&> Stocked;
  /// After the coins and VIP points of a purchase were delivered.
  Hook<const Offer&> Sold;

  Offers offers;

  /// The coin packages, with the extra of the player's tier.
  std::vector<Offer> Packages(PlayerId player);
  /// A "coinStore" record, which makes these offers.
  Json Shelf(PlayerId player, const std::string& type, const std::vector<Offer>& packages);

 private:
  void ListProducts(Call& call);
  void ComposeUpdate(Call& call, Json& data);
  void ValidateReceipt(Call& call);
  void Deliver(Call& call, const Offer& offer);

  /// The offer that a receipt of the desktop's stand-in store is good for.
  std::optional<Offer> OfferPaidFor(PlayerId player, const std::string& productId, const Json& receipt);
  /// True only the first time that anybody shows this transaction.
  bool Redeem(const std::string& transactionId);

  House& house;
  const Json& packageRules = At(house.rules, "store.packages");
  Bulletin update{house, "StoreInventoryUpdate", {this, &Store::ComposeUpdate}};
};

}  // namespace Pelzo::Sandbox
