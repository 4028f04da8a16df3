#pragma once

#include "casino/bonus/hourly/HourlyBonus.h"
#include "toolkit/widgets/CasinoWidget.h"

namespace Pelzo::Casino {

/// The hourly bonus beside a running game.
class PeriodicBonusWidget : public CasinoWidget, public IDataUpdate, public IPlayerKeeper {
 public:
  static void Describe(Description<PeriodicBonusWidget>& d);

  Event<> CollectPeriodicBonusEvent;
  PurchasePairEvent PurchasePeriodicBonusEvent;

  void UpdateData(const INetworkData& message) override { hourlyBonus->UpdateData(message); }
  void ForgetPlayer() override { hourlyBonus->ForgetPlayer(); }
  void EnableAllInteraction() override;
  void DisableAllInteraction() override;

 protected:
  void EnableStep() override;

 private:
  Ref<HourlyBonus> hourlyBonus;
};

}  // namespace Pelzo::Casino
