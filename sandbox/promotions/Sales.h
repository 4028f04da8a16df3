#pragma once

#include "sandbox/promotions/Calendar.h"
#include "sandbox/store/Store.h"

namespace Pelzo::Sandbox {

/// Dresses the coin store for any running promotion that has a "store":
///
///     "store": { "type": "Sale_100Extra", "extraPercent": [100] }
///
/// The list has a percentage for each package, and its last holds for the rest. "discountPercent" lowers the prices.
/// "assetId" and "promoText" go into the store's record, and the keys of "product" into each product's.
class Sales {
 public:
  Sales(Store& store, Calendar& calendar);

  /// Whether this was bought from the store of that type, however long ago that ended.
  static bool IsFrom(const Offer& offer, std::string_view type);

 private:
  void Stock(Call& call, Json& update);
  Json ShelfOf(PlayerId player, const Json& terms);

  Store& store;
  Calendar& calendar;
};

}  // namespace Pelzo::Sandbox
