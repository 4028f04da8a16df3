#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "host/network/messages/INetworkData.h"

namespace Pelzo::Casino {

/// An amount of money, exact to the cent.
class Price {
 public:
  /// None for what is no price: nothing, less than nothing, or more than anybody pays.
  static std::optional<Price> Of(std::optional<double> dollars);

  /// "4".
  std::string Dollars() const;
  /// Always two digits: "90".
  std::string Cents() const;
  /// "4.90".
  std::string Text() const { return Dollars() + "." + Cents(); }

  bool operator==(const Price&) const = default;

 private:
  explicit Price(std::int64_t cents) : cents(cents) {}

  std::int64_t cents;
};

/// What the server says of anything that the player can buy. A value that is missing or unreadable is none.
struct ProductRecord {
  static constexpr std::string_view BestValue = "BestValue";
  static constexpr std::string_view MostPopular = "MostPopular";

  ProductRecord() = default;
  explicit ProductRecord(const INetworkData& record);

  std::optional<std::int64_t> DeliveredCoins() const { return TotalCoins ? TotalCoins : Coins; }
  std::optional<Price> ChargedPrice() const { return SalePrice ? SalePrice : FullPrice; }
  bool BringsLessThan(const ProductRecord& other) const;

  std::string Id;
  /// Its id in the platform's store.
  std::string StoreId;
  std::optional<std::string> ValueFlag;
  /// Without a sale's extra, and with it.
  std::optional<std::int64_t> Coins, TotalCoins;
  std::optional<std::int64_t> VipPoints;
  std::optional<Price> FullPrice, SalePrice;
  std::optional<std::string> Currency;
  float GoodieBagBonusPercent = 0;
};

/// "25%", "12.5%".
std::string PercentText(float percent);

}  // namespace Pelzo::Casino
