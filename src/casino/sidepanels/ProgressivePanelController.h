#pragma once

#include "casino/bonus/hourly/HourlyBonus.h"
#include "casino/promotions/spintowin/PromoSpinToWinProgressWidget.h"
#include "progressives/casino/ProgressiveEligibilityWidget.h"

namespace Pelzo::Casino {

/// A side panel that shows the hourly bonus, the casino's jackpots and spin-to-win all at once. The lobby has the
/// `CasinoWidgetController` instead.
class ProgressivePanelController : public AnimatedComponent, public IDataUpdate {
 public:
  Event<> HourlyBonusCollectEvent;
  PurchasePairEvent HourlyBonusPurchaseEvent;
  Event<> PromoSpinToWinWidgetClicked;

  void UpdateData(const INetworkData& message) override;
  using AnimatedComponent::Show;
  void Show() override;
  void AllowHourlyBonus(bool allowed);
  void RemovePromoSpinToWinWidget();

 private:
  void Init();
  void MachineInfoHandler(const INetworkData& message);
  void SpinToWinAnnouncedHandler();
  void UpdateSpinToWinWidget();

  Ref<HourlyBonus> hourlyBonus;
  Ref<ProgressiveEligibilityWidget> progressiveEligibilityWidget;
  Ref<PromoSpinToWinProgressWidget> promoSpinToWinWidget;
};

}  // namespace Pelzo::Casino
