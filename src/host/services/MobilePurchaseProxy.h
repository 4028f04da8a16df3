#pragma once

#include <set>

#include "host/network/messages/INetworkData.h"
#include "host/services/IPurchaseProxy.h"
#include "host/services/platform/IPlatformStore.h"

namespace Pelzo {

/// Buys through the platform's store. It remembers what is being bought, so that the next start can finish those
/// purchases even when the products are no longer on sale.
class MobilePurchaseProxy : public IPurchaseProxy, public Tracked {
 public:
  Event<> InitSuccess;
  Event<> InitFailed;

  /// Starts the store, or starts it again, with the "inventory" of a login reply.
  void Init(const INetworkData& products);
  bool Initialized() const override { return initialized; }
  bool HasProduct(const std::string& productId) const;

  void PurchaseProduct(const std::string& id, const std::string& storeId) override;
  /// Finishes a pending purchase, once the server has judged its receipt.
  void ConfirmProductPurchase(const std::string& productId);

 private:
  void RememberAndBuy(const IPlatformStore::Product& product);
  void StartedHandler(const std::optional<std::string>& failure);
  void PurchasedHandler(const std::string& productId, const std::string& receipt);
  void PurchaseFailedHandler(const std::string& productId, const std::string& reason);

  bool initialized = false;
  /// The ids of the products that are paid for and not yet confirmed.
  std::set<std::string> unconfirmed;
};

}  // namespace Pelzo
