#include "host/services/MobilePurchaseProxy.h"

#include "runtime/device/SettingsStore.h"

namespace Pelzo {
namespace {

using Product = IPlatformStore::Product;

constexpr auto ProductIdKey = "productId";
constexpr auto StoreIdKey = "productStoreId";

IPlatformStore& Store() { return Instance<IPlatformStore>(); }

std::optional<Product> Remembered() {
  const SettingsStore& settings = SettingsStore::Instance();
  if (!settings.Has(ProductIdKey)) return std::nullopt;
  return Product{settings.GetText(ProductIdKey), settings.GetText(StoreIdKey)};
}

void Remember(const Product& product) {
  SettingsStore::Instance().SetText(ProductIdKey, product.id);
  SettingsStore::Instance().SetText(StoreIdKey, product.storeId);
}

std::vector<Product> CatalogueOf(const INetworkData& products, std::vector<Product> pending) {
  std::vector<Product> catalogue;
  for (const INetworkData& entry : products) {
    const Product product{entry.Text("id"), entry.Text("storeId")};
    if (std::ranges::count(catalogue, product.id, &Product::id) == 0) catalogue.push_back(product);
  }
  if (const auto remembered = Remembered()) pending.push_back(*remembered);
  for (const Product& product : pending) {
    const auto clashes = [&](const Product& each) { return each.id == product.id || each.storeId == product.storeId; };
    if (std::ranges::none_of(catalogue, clashes)) catalogue.push_back(product);
  }
  return catalogue;
}

}  // namespace

void MobilePurchaseProxy::Init(const INetworkData& products) {
  Store().PurchasedEvent.AddOnce({this, &MobilePurchaseProxy::PurchasedHandler});
  Store().PurchaseFailedEvent.AddOnce({this, &MobilePurchaseProxy::PurchaseFailedHandler});
  Store().Start(CatalogueOf(products, displaced), {this, &MobilePurchaseProxy::StartedHandler});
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
  if (const auto earlier = Remembered(); earlier && unconfirmed.contains(earlier->id)) displaced.push_back(*earlier);
  Remember(product);
  Store().Purchase(product.id);
}

// What is remembered of another product stays, as that purchase may still be pending.
void MobilePurchaseProxy::Forget(const std::string& productId) {
  std::erase_if(displaced, [&](const Product& product) { return product.id == productId; });
  SettingsStore& settings = SettingsStore::Instance();
  if (settings.GetText(ProductIdKey) != productId) return;
  if (displaced.empty()) {
    settings.Delete(ProductIdKey);
    settings.Delete(StoreIdKey);
  } else {
    Remember(displaced.back());
    displaced.pop_back();
  }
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
