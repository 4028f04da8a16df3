#pragma once

#include "sandbox/house/House.h"

namespace Pelzo::Sandbox {

/// What is on sale, and the delivery of what was paid for.
class Store {
 public:
  explicit Store(House& house);

 private:
  void Offer(Call& call);
  void ValidateReceipt(Call& call);

  Json ProductsOnSale() const;
  /// The product that a receipt of the desktop's stand-in store is good for, or null.
  Json ProductPaidFor(const std::string& productId, const Json& receipt) const;
  /// True only the first time that anybody shows this transaction.
  bool Redeem(const std::string& transactionId);

  House& house;
};

}  // namespace Pelzo::Sandbox
