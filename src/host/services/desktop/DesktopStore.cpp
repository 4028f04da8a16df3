/*
 * Sells without payment and keeps a receipt on file from the purchase until `Confirm`. `Start` and
 * `Fetch` fill the catalogue, through which the game's product ids are turned into the store ids
 * that receipts are filed under. `ReportIfPending` is the one way to `PurchasedEvent`, for new
 * purchases and for those left from an earlier run.
 */
#include "host/services/desktop/DesktopStore.h"

#include "host/network/messages/NetworkData.h"
#include "host/network/messages/NetworkUtils.h"
#include "runtime/core/Random.h"

namespace Pelzo {
namespace {

std::string NewReceipt(const std::string& storeId) {
  return NetworkUtils::TransformRequestData(ObjectData(
      "", {StringData("store", "desktop"), StringData("transactionId", NewGuid()), StringData("storeId", storeId)}));
}

}  // namespace

DesktopStore::DesktopStore() : pendingReceipts(App().GetOptions().dataFolder / "desktop-store", {.ownerOnly = true}) {}

void DesktopStore::Start(std::vector<Product> products, Done done) {
  Answer(start, [this, products, done](Outcome outcome) {
    if (outcome != Outcome::Succeed) return done("StoreOutOfReach");
    catalogue = products;
    done(std::nullopt);
    // Old receipts are reported only after `done`, when the caller already knows that the store
    // has started.
    for (const Product& product : products) ReportIfPending(product);
  });
}

void DesktopStore::Fetch(Product product, Done done) {
  Answer(fetch, [this, product, done](Outcome outcome) {
    if (outcome != Outcome::Succeed) return done("NotOnSale");
    catalogue.push_back(product);
    ReportIfPending(product);
    done(std::nullopt);
  });
}

void DesktopStore::Purchase(const std::string& id) {
  Answer(purchase, [this, id](Outcome outcome) { FinishPurchase(id, outcome); });
}

// Runs when the answer falls due, and checks the product before the script. A second purchase of
// an unconfirmed product therefore fails with "StillPending", whatever outcome was scripted.
void DesktopStore::FinishPurchase(const std::string& id, Outcome outcome) {
  const Product* product = Find(id);
  if (!product) return PurchaseFailedEvent(id, "NotOnSale");
  if (IsPending(product->storeId)) return PurchaseFailedEvent(id, "StillPending");
  if (outcome != Outcome::Succeed) return PurchaseFailedEvent(id, outcome == Outcome::Cancel ? Cancelled : Declined);
  // The receipt is filed before it is reported, so a handler can confirm it at once.
  pendingReceipts.Set(product->storeId, NewReceipt(product->storeId));
  ReportIfPending(*product);
}

void DesktopStore::Confirm(const std::string& id) {
  if (const Product* product = Find(id)) pendingReceipts.Delete(product->storeId);
}

const IPlatformStore::Product* DesktopStore::Find(const std::string& id) const {
  const auto found = std::ranges::find(catalogue, id, &Product::id);
  return found == catalogue.end() ? nullptr : &*found;
}

void DesktopStore::ReportIfPending(Product product) {
  if (const auto* receipt = pendingReceipts.Find<std::string>(product.storeId)) {
    // The handler gets a copy, because a `Confirm` inside it deletes the entry that `receipt`
    // points to.
    PurchasedEvent(product.id, std::string(*receipt));
  }
}

}  // namespace Pelzo
