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
  /// Not while a bonus is being collected. The button answers only if the whole widget does, too.
  void AllowHourlyBonus(bool allowed);

 protected:
  void EnableStep() override;

 private:
  void Allow(bool interaction, bool bonus);

  Ref<HourlyBonus> hourlyBonus;
  bool interactionAllowed = true;
  bool bonusAllowed = true;
};

}  // namespace Pelzo::Casino
