#pragma once

#include "sandbox/house/House.h"

namespace Pelzo::Sandbox {

/// Something that a player can buy.
struct Offer {
  /// Offers that differ in their terms differ in their ids.
  std::string id;
  /// In dollars, with two decimals: "4.99".
  std::string price;
  std::int64_t coins = 0;
  /// What a sale adds to the coins.
  std::int64_t extraCoins = 0;
  /// Empty without a discount.
  std::string salePrice;
  /// The command of the event that announces the coins.
  std::string event = "PurchaseCoins";
};

/// All that each player was ever offered. A receipt may come long after its offer has ended, and when somebody else
/// plays on the device that has paid. It is honoured all the same.
class Offers {
 public:
  explicit Offers(House& house) : house(house) {}

  /// Makes the offer good for this player, and gives its product record.
  Json Make(PlayerId player, const Offer& offer);
  std::optional<Offer> Find(PlayerId player, const std::string& id);

  static std::string StoreIdOf(const Offer& offer) { return "pelzo." + offer.id; }
  int VipPointsFor(PlayerId player, const Offer& offer);

 private:
  House& house;
};

}  // namespace Pelzo::Sandbox
