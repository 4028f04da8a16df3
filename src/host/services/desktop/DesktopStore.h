#pragma once

#include "host/services/desktop/StandIn.h"
#include "host/services/platform/IPlatformStore.h"
#include "runtime/device/KeyValueFile.h"

namespace Pelzo {

/// A store that takes no money. The sandbox accepts its receipts, and a pending purchase outlasts the application.
class DesktopStore : public StandIn, public IPlatformStore {
 public:
  static constexpr auto ObjectName = "DesktopStore";

  DesktopStore();

  ScriptedAnswer start, fetch, purchase;

  void Start(std::vector<Product> products, Done done) override;
  void Fetch(Product product, Done done) override;
  bool HasProduct(const std::string& id) const override { return Find(id) != nullptr; }
  void Purchase(const std::string& id) override;
  void Confirm(const std::string& id) override;

  const std::vector<Product>& Catalogue() const { return catalogue; }
  bool IsPending(const std::string& storeId) const { return pendingReceipts.Has(storeId); }

 private:
  const Product* Find(const std::string& id) const;
  void FinishPurchase(const std::string& id, Outcome outcome);
  void ReportIfPending(Product product);

  std::vector<Product> catalogue;
  /// By store id.
  KeyValueFile pendingReceipts;
};

}  // namespace Pelzo
