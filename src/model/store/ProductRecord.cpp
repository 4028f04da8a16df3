/*
 * Reads a purchasable product and formats prices and percentages. Prices are held as whole cents,
 * so they compare and print exactly.
 */
#include "model/store/ProductRecord.h"

#include <fmt/format.h>

#include <cmath>

namespace Pelzo::Casino {

std::optional<Price> Price::Of(std::optional<double> dollars) {
  // The negated range also turns NaN into none, and its upper bound keeps the cents within 64
  // bits.
  if (!dollars || !(*dollars > 0 && *dollars < 1e12)) return std::nullopt;
  // Rounding matters: 4.35 * 100 falls just below 435 in a double, and truncation would give 434.
  return Price(std::llround(*dollars * 100));
}

std::string Price::Dollars() const { return std::to_string(cents / 100); }

std::string Price::Cents() const { return fmt::format("{:02}", cents % 100); }

ProductRecord::ProductRecord(const INetworkData& record)
    : Id(record.Text("id")),
      StoreId(record.Text("storeId")),
      ValueFlag(record.Try<std::string>("valueFlag")),
      Coins(record.Try<std::int64_t>("deliverables.Coins.amount")),
      TotalCoins(record.Try<std::int64_t>("deliverables.Coins.totalAmount")),
      VipPoints(record.Try<std::int64_t>("deliverables.VIPXP.amount")),
      FullPrice(Price::Of(record.Try<double>("priceList.USD.amount"))),
      SalePrice(Price::Of(record.Try<double>("priceList.USD.salePrice"))),
      Currency(record.Try<std::string>("priceList.USD.currency")),
      GoodieBagBonusPercent(record.Float("goodieBagBonusPercent")) {}

bool ProductRecord::BringsLessThan(const ProductRecord& other) const {
  // One smaller value is enough, and a missing one is less than any number. So 100 coins with 5
  // points and 200 coins with 3 points each bring less than the other.
  return DeliveredCoins() < other.DeliveredCoins() || VipPoints < other.VipPoints ||
         GoodieBagBonusPercent < other.GoodieBagBonusPercent;
}

// Seven significant digits hide the float's rounding error.
std::string PercentText(float percent) { return fmt::format("{:.7g}%", percent); }

}  // namespace Pelzo::Casino
