#pragma once

#include "host/network/messages/IDataUpdate.h"
#include "toolkit/offers/OfferPopup.h"

namespace Pelzo::Casino {

class CrashOutBundle : public OfferView {};

/// Offers a few of the store's packages to a player who cannot pay for a spin.
class CrashOutPopup : public OfferPopup, public IDataUpdate {
 public:
  static void Describe(Description<CrashOutPopup>& d);

  void UpdateData(const INetworkData& message) override;

 private:
  void ParseStoreInventory(const INetworkData& inventory);

  std::vector<Ref<CrashOutBundle>> RegularBundles;
  Ref<CrashOutBundle> MostPopularBundle, BestValueBundle;
  Ref<Object> MostPopularBadge, BestValueBadge;
  /// The fewest records that the offer needs, and the most without a flag that it uses.
  int TotalBundles = 3;
};

}  // namespace Pelzo::Casino
