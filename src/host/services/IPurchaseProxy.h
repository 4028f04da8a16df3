#pragma once

#include <string>

#include "runtime/base/Callback.h"

namespace Pelzo {

/// The error codes of a purchase that the lobby tells apart.
namespace TransactionErrorType {

inline constexpr auto IAP_INIT_FAILED = "IAP_INIT_FAILED";
inline constexpr auto USER_CANCELLED = "USER_CANCELLED";

}  // namespace TransactionErrorType

/// Takes the player's money for a product.
class IPurchaseProxy {
 public:
  virtual ~IPurchaseProxy() = default;

  /// The product id and the receipt.
  Event<const std::string&, const std::string&> PurchaseProcessedEvent;
  /// The product id and the error code.
  Event<const std::string&, const std::string&> PurchaseFailedEvent;

  virtual bool Initialized() const = 0;
  virtual void PurchaseProduct(const std::string& id, const std::string& storeId) = 0;
};

}  // namespace Pelzo
