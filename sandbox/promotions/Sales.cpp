/*
 * Puts a promotion's shelf in place of the "coinStore" in a store update. The packages' ids get
 * the store's type as a suffix, and by that alone a purchase can be traced to its sale later.
 */
#include "sandbox/promotions/Sales.h"

#include <fmt/format.h>

#include <cmath>

namespace Pelzo::Sandbox {
namespace {

std::string SuffixOf(std::string_view type) { return fmt::format(".{}", type); }

/// Rounds down, so that half of "4.99" is "2.49".
std::string Discounted(const std::string& price, int percent) {
  // Works in whole cents, as 4.99 times 100 may not be exactly 499 in floating point. At 50
  // percent, 499 * 50 / 100 gives 249.
  const long long cents = std::llround(std::stod(price) * 100) * (100 - percent) / 100;
  return fmt::format("{}.{:02}", cents / 100, cents % 100);
}

}  // namespace

Sales::Sales(Store& store, Calendar& calendar) : store(store), calendar(calendar) {
  store.Stocked += {this, &Sales::Stock};
}

bool Sales::IsFrom(const Offer& offer, std::string_view type) { return offer.id.ends_with(SuffixOf(type)); }

void Sales::Stock(Call& call, Json& update) {
  // If several running promotions have a store, the last one listed wins.
  for (const Json& promotion : calendar.AllRunning(call.player)) {
    if (!promotion.contains("store")) continue;
    update["coinStore"] = ShelfOf(call.player, promotion["store"]);
    update["coinStore"].update({{"isSaleOn", true}, {"expiryTime", promotion["expiryTime"]}});
  }
}

Json Sales::ShelfOf(PlayerId player, const Json& terms) {
  const std::string type = terms.at("type");
  const auto extras = terms.value("extraPercent", std::vector<int>{0});
  std::vector<Offer> packages = store.Packages(player);
  for (std::size_t i = 0; i < packages.size(); ++i) {
    // With extras of 100 and 50, the third package also gets 50 percent, so 10,000 coins bring
    // 5,000 more. A list that is given must not be empty.
    Offer& package = packages[i];
    package.id += SuffixOf(type);
    package.extraCoins = package.coins * extras[std::min(i, extras.size() - 1)] / 100;
    if (terms.contains("discountPercent")) package.salePrice = Discounted(package.price, terms["discountPercent"]);
  }

  Json shelf = store.Shelf(player, type, packages);
  for (const char* key : {"assetId", "promoText"}) {
    if (terms.contains(key)) shelf[key] = terms[key];
  }
  for (Json& product : shelf["inventory"]) product.update(terms.value("product", Json::object()));
  return shelf;
}

}  // namespace Pelzo::Sandbox
