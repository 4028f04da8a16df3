#include "host/services/MobilePurchaseProxy.h"

#include "runtime/device/SecureStore.h"
#include "runtime/device/SettingsStore.h"

namespace Pelzo {
namespace {

using Product = IPlatformStore::Product;

constexpr auto ProductIdKey = "productId";
constexpr auto StoreIdKey = "productStoreId";

IPlatformStore& Store() { return Instance<IPlatformStore>(); }

std::string KeyAt(std::size_t place, const char* key) { return place == 0 ? key : fmt::format("{}.{}", key, place); }

/// The products whose purchases are not known to be over, the latest first. A paid one that the store is not given
/// again at the next start would never be delivered.
std::vector<Product> Remembered() {
  const SettingsStore& settings = SettingsStore::Instance();
  std::vector<Product> products;
  while (settings.Has(KeyAt(products.size(), ProductIdKey))) {
    const std::size_t place = products.size();
    products.push_back({settings.GetText(KeyAt(place, ProductIdKey)), settings.GetText(KeyAt(place, StoreIdKey))});
  }
  return products;
}

void Remember(const std::vector<Product>& products) {
  SettingsStore& settings = SettingsStore::Instance();
  std::size_t place = 0;
  for (const Product& product : products) {
    settings.SetText(KeyAt(place, ProductIdKey), product.id);
    settings.SetText(KeyAt(place++, StoreIdKey), product.storeId);
  }
  for (; settings.Has(KeyAt(place, ProductIdKey)); ++place) {
    settings.Delete(KeyAt(place, ProductIdKey));
    settings.Delete(KeyAt(place, StoreIdKey));
  }
}

// What is remembered of other products stays, as their purchases may still be pending.
void Forget(const std::string& productId) {
  std::vector<Product> products = Remembered();
  if (std::erase_if(products, [&](const Product& each) { return each.id == productId; }) > 0) Remember(products);
}

std::vector<Product> CatalogueOf(const INetworkData& products) {
  std::vector<Product> catalogue;
  for (const INetworkData& entry : products) {
    const Product product{entry.Text("id"), entry.Text("storeId")};
    if (std::ranges::count(catalogue, product.id, &Product::id) == 0) catalogue.push_back(product);
  }
  for (const Product& product : Remembered()) {
    const auto clashes = [&](const Product& each) { return each.id == product.id || each.storeId == product.storeId; };
    if (std::ranges::none_of(catalogue, clashes)) catalogue.push_back(product);
  }
  return catalogue;
}

}  // namespace

void MobilePurchaseProxy::Init(const INetworkData& products) {
  Store().PurchasedEvent.AddOnce({this, &MobilePurchaseProxy::PurchasedHandler});
  Store().PurchaseFailedEvent.AddOnce({this, &MobilePurchaseProxy::PurchaseFailedHandler});
  Store().Start(CatalogueOf(products), {this, &MobilePurchaseProxy::StartedHandler});
}

bool MobilePurchaseProxy::HasProduct(const std::string& productId) const {
  return initialized && Store().HasProduct(productId);
}

void MobilePurchaseProxy::PurchaseProduct(const std::string& id, const std::string& storeId) {
  if (!initialized) return PurchaseFailedEvent(id, TransactionErrorType::IAP_INIT_FAILED);
  const Product product{id, storeId};
  if (HasProduct(id)) return RememberAndBuy(product);

  const auto fetched = [this, product](const std::optional<std::string>& failure) {
    if (failure) {
      PurchaseFailedEvent(product.id, *failure);
    } else {
      RememberAndBuy(product);
    }
  };
  Store().Fetch(product, {this, fetched});
}

void MobilePurchaseProxy::ConfirmProductPurchase(const std::string& productId) {
  if (!HasProduct(productId)) return;
  Store().Confirm(productId);
  unconfirmed.erase(productId);
  Forget(productId);
}

void MobilePurchaseProxy::RememberAndBuy(const Product& product) {
  // Nobody pays into an account that may be gone at the next start.
  if (!SecureStore::Instance().IsSaved()) return PurchaseFailedEvent(product.id, IPlatformStore::Declined);
  std::vector<Product> products = Remembered();
  std::erase_if(products, [&](const Product& each) { return each.id == product.id; });
  products.insert(products.begin(), product);
  Remember(products);
  Store().Purchase(product.id);
}

void MobilePurchaseProxy::StartedHandler(const std::optional<std::string>& failure) {
  if (failure) return InitFailed();
  initialized = true;
  InitSuccess();
}

void MobilePurchaseProxy::PurchasedHandler(const std::string& productId, const std::string& receipt) {
  unconfirmed.insert(productId);
  PurchaseProcessedEvent(productId, receipt);
}

void MobilePurchaseProxy::PurchaseFailedHandler(const std::string& productId, const std::string& reason) {
  // A second try at a product that is paid for fails, and must not cost the memory of the first.
  if (!unconfirmed.contains(productId)) Forget(productId);
  PurchaseFailedEvent(productId, reason == IPlatformStore::Cancelled ? TransactionErrorType::USER_CANCELLED : reason);
}

}  // namespace Pelzo
