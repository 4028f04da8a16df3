#pragma once

#include "casino/lobby/ViewRoles.h"
#include "host/network/messages/IDataUpdate.h"
#include "toolkit/offers/OfferPopup.h"

namespace Pelzo::Casino {

/// Offers more coins to a player who has just collected the hourly bonus. It hides at the tap on its price.
class BoosterCoinsPopup : public OfferPopup, public IDataUpdate, public IPlayerKeeper {
 public:
  static void Describe(Description<BoosterCoinsPopup>& d);

  BoosterCoinsPopup();

  /// It has hidden, for whichever reason.
  Event<> UserClosedEvent;

  /// It keeps the last booster when an update has none.
  void UpdateData(const INetworkData& message) override;
  void ForgetPlayer() override { hasProduct = false; }
  bool CanBeRendered() const override { return hasProduct; }

 protected:
  void ComponentHidden() override;

 private:
  Ref<OfferView> offer;

  bool hasProduct = false;
};

}  // namespace Pelzo::Casino
