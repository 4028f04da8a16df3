#pragma once

#include <optional>
#include <string>
#include <vector>

#include "runtime/base/Callback.h"

namespace Pelzo {

/// The phone platform's store. All products are consumables, and are known by the game's id for them.
class IPlatformStore {
 public:
  struct Product {
    std::string id;
    std::string storeId;

    bool operator==(const Product&) const = default;
  };

  /// Gets the name of the reason for a failure, or nothing.
  using Done = Callback<const std::optional<std::string>&>;

  /// The reason given when the player leaves the purchase dialog.
  static constexpr auto Cancelled = "Cancelled";
  /// The reason given when the payment is refused.
  static constexpr auto Declined = "Declined";

  virtual ~IPlatformStore() = default;

  /// The product id and the receipt. The purchase is pending, and is reported again at every start, until `Confirm`.
  Event<const std::string&, const std::string&> PurchasedEvent;
  /// The product id and the name of the reason.
  Event<const std::string&, const std::string&> PurchaseFailedEvent;

  /// Replaces the catalogue.
  virtual void Start(std::vector<Product> products, Done done) = 0;
  /// Adds to the catalogue.
  virtual void Fetch(Product product, Done done) = 0;
  virtual bool HasProduct(const std::string& id) const = 0;

  virtual void Purchase(const std::string& id) = 0;
  virtual void Confirm(const std::string& id) = 0;
};

}  // namespace Pelzo
