#pragma once

#include "casino/bonus/hourly/PeriodicBonusWidget.h"
#include "casino/promotions/goodiebag/PromoGoodieBagWidget.h"
#include "casino/promotions/spintowin/PromoSpinToWinProgressWidget.h"
#include "casino/sidepanels/WidgetRotation.h"
#include "progressives/casino/ProgressiveEligibilityWidget.h"

namespace Pelzo::Casino {

/// The panel beside a game that shows one widget at a time: the hourly bonus, the casino's jackpots, and those of the
/// promotions that run.
class CasinoWidgetController : public AnimatedComponent, public IDataUpdate {
 public:
  Event<> HourlyBonusCollectEvent;
  PurchasePairEvent HourlyBonusPurchaseEvent;
  Event<> PromoGoodieBagWidgetClickedEvent;
  Event<> PromoSpinToWinWidgetAnimationCompleteEvent;
  Event<> PromoSpinToWinWidgetClickedEvent;

  void UpdateData(const INetworkData& message) override;
  void ForgetPlayer();
  using AnimatedComponent::Show;
  /// Begins with the jackpots or a promotion, if there is one.
  void Show() override;
  void EnableIntercation() { rotation.AllowInteraction(true); }
  void DisableIntercation() { rotation.AllowInteraction(false); }
  void AllowHourlyBonus(bool allowed);

  /// The promotions' widgets step aside. The reply to the login ends them, and its failure brings them back.
  void RemovePromoWidgetsDuringLogin();
  void RestorePromoWidgetsAfterFailedLogin();

  void UpdatePromoSpinToWinWidget();
  void PromoSpinToWinTargetReached();
  void RemovePromoSpinToWinWidget() { RemovePromoWidget(promoSpinToWinWidget.Get()); }

 private:
  void Init();
  void LoginHandler();
  void MachineInfoHandler(const INetworkData& message);
  void GoodieBagProgressHandler(const INetworkData& message);

  /// Null, with a logged error, when there is no such template.
  template <class Widget>
  Widget* CreateWidget(const AssetId& id);
  /// Ends a widget of another template, and says whether it has made one of this.
  template <class Widget>
  bool Provide(Ref<Widget>& widget, const AssetId& id, Event<>& clickedEvent);
  /// One that is on the screen hides first, and until then no other of its kind is made.
  void RemovePromoWidget(PromoWidget* widget);
  void DestroyWidget(PromoWidget& widget);
  std::array<PromoWidget*, 2> PromoWidgets() const { return {promoGoodieBagWidget.Get(), promoSpinToWinWidget.Get()}; }

  WidgetRotation rotation;
  bool isInitialized = false;
  Ref<PeriodicBonusWidget> periodicBonusWidget;
  Ref<ProgressiveEligibilityWidget> progressiveEligibilityWidget;
  Ref<PromoGoodieBagWidget> promoGoodieBagWidget;
  Ref<PromoSpinToWinProgressWidget> promoSpinToWinWidget;
};

}  // namespace Pelzo::Casino
