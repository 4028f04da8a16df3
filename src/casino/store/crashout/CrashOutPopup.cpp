#include "casino/store/crashout/CrashOutPopup.h"

#include <deque>

#include "host/network/messages/ServerUpdates.h"
#include "runtime/core/Object.h"

namespace Pelzo::Casino {
namespace {

/// The store's records, sorted by their flags.
struct Assortment {
  void Add(const ProductRecord& record, int mostUnflagged) {
    if (record.ValueFlag == ProductRecord::BestValue) bestValue = record;
    if (record.ValueFlag == ProductRecord::MostPopular) mostPopular = record;
    if (!record.ValueFlag && std::ssize(unflagged) < mostUnflagged) unflagged.push_back(record);
  }

  /// Gives the bundle its own record, or else the next without a flag. When there is none, the bundle is hidden.
  void Fill(CrashOutBundle& bundle, std::optional<ProductRecord> record = std::nullopt) {
    if (!record && !unflagged.empty()) {
      record = unflagged.front();
      unflagged.pop_front();
    }
    bundle.Owner().SetActive(record.has_value());
    if (record) bundle.SetProduct(*record);
  }

  std::optional<ProductRecord> bestValue, mostPopular;
  std::deque<ProductRecord> unflagged;
};

}  // namespace

PELZO_REGISTER(CrashOutBundle);
PELZO_REGISTER(CrashOutPopup);

void CrashOutPopup::Describe(Description<CrashOutPopup>& d) {
  d.Base<OfferPopup>()
      .Field("RegularBundles", &CrashOutPopup::RegularBundles)
      .Field("MostPopularBundle", &CrashOutPopup::MostPopularBundle, Required)
      .Field("BestValueBundle", &CrashOutPopup::BestValueBundle, Required)
      .Field("MostPopularBadge", &CrashOutPopup::MostPopularBadge)
      .Field("BestValueBadge", &CrashOutPopup::BestValueBadge)
      .Field("TotalBundles", &CrashOutPopup::TotalBundles);
}

void CrashOutPopup::UpdateData(const INetworkData& message) {
  if (message.Command() != ServerUpdates::StoreInventory) return;
  message.Read("data.coinStoreDefault.inventory", usualInventory);
  if (const INetworkData store = message.At("data.coinStore"); store["inventory"]) {
    inventory = store["inventory"];
    saleEnd = store.Try<std::int64_t>("expiryTime");
  }
  Refill();
}

void CrashOutPopup::Show(bool autoClose) {
  Refill();
  if (!CanBeRendered()) return ComponentHiddenEvent(*this);
  OfferPopup::Show(autoClose);
}

bool CrashOutPopup::CanBeRendered() const {
  return BestValueBundle->Owner().IsActive() || MostPopularBundle->Owner().IsActive();
}

void CrashOutPopup::FrameStep() {
  if (SaleIsOver()) Refill();
}

bool CrashOutPopup::SaleIsOver() const { return saleEnd && Pelzo::CountdownClock::SecondsUntil(*saleEnd) == 0; }

void CrashOutPopup::Refill() {
  if (SaleIsOver()) {
    inventory = usualInventory;
    saleEnd.reset();
  }
  ParseStoreInventory();
  if (ShownOrShowing() && !CanBeRendered()) Hide();
}

void CrashOutPopup::ParseStoreInventory() {
  Assortment assortment;
  if (inventory.Size() >= TotalBundles) {
    for (const INetworkData& record : inventory) assortment.Add(ProductRecord(record), TotalBundles);
  }
  assortment.Fill(*BestValueBundle, assortment.bestValue);
  assortment.Fill(*MostPopularBundle, assortment.mostPopular);
  for (const Ref<CrashOutBundle>& bundle : RegularBundles) assortment.Fill(*bundle);
  SetActive(BestValueBadge, assortment.bestValue.has_value());
  SetActive(MostPopularBadge, assortment.mostPopular.has_value());
}

}  // namespace Pelzo::Casino
