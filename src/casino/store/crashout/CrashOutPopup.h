#pragma once

#include "casino/lobby/ViewRoles.h"
#include "host/network/messages/IDataUpdate.h"
#include "toolkit/offers/OfferPopup.h"

namespace Pelzo::Casino {

class CrashOutBundle : public OfferView {};

/// Offers a few of the store's packages to a player who cannot pay for a spin.
class CrashOutPopup : public OfferPopup, public IDataUpdate, public IPlayerKeeper {
 public:
  static void Describe(Description<CrashOutPopup>& d);

  void UpdateData(const INetworkData& message) override;
  void ForgetPlayer() override { usualInventory = {}; }

  using OfferPopup::Show;
  /// With no packages to offer, it reports hidden at once.
  void Show(bool autoClose) override;
  bool CanBeRendered() const override;

 protected:
  /// A sale may end while its packages are up.
  void FrameStep() override;

 private:
  bool SaleIsOver() const;
  /// With what the store sells now.
  void Refill();
  void ParseStoreInventory();

  std::vector<Ref<CrashOutBundle>> RegularBundles;
  Ref<CrashOutBundle> MostPopularBundle, BestValueBundle;
  Ref<Object> MostPopularBadge, BestValueBadge;
  /// The fewest records that the offer needs, and the most without a flag that it uses.
  int TotalBundles = 3;

  /// What the store sells, until when if that is a sale, and what it sells then.
  INetworkData inventory;
  std::optional<std::int64_t> saleEnd;
  INetworkData usualInventory;
};

}  // namespace Pelzo::Casino
