#include "casino/sidepanels/CasinoWidgetController.h"

#include "host/network/messages/CommandTable.h"
#include "host/network/messages/ServerCommands.h"
#include "host/network/messages/ServerUpdates.h"
#include "model/CasinoModel.h"
#include "runtime/base/Relay.h"
#include "toolkit/assets/AssetTemplates.h"

namespace Pelzo::Casino {

PELZO_REGISTER(CasinoWidgetController);

template <class Widget>
Widget* CasinoWidgetController::CreateWidget(const AssetId& id) {
  Widget* widget = InstantiateTemplate<Widget>(id, Owner().FindChild("Body"));
  if (!widget) return nullptr;
  widget->Owner().SetActive(false);
  widget->SwitchViewClickEvent += {this, [this, widget] {
                                     if (rotation.IsCurrent(widget)) rotation.Switch();
                                   }};
  return widget;
}

template <class Widget>
bool CasinoWidgetController::Provide(Ref<Widget>& widget, const AssetId& id, Event<>& clickedEvent) {
  if (widget && widget->AssetId != id.Text) RemovePromoWidget(widget.Get());
  if (widget || id.Text.empty()) return false;
  widget = CreateWidget<Widget>(id);
  if (!widget) return false;
  widget->AssetId = id.Text;
  widget->ClickEvent += Relay(this, clickedEvent);
  return true;
}

void CasinoWidgetController::UpdateData(const INetworkData& message) {
  using namespace ServerCommands;
  using Self = CasinoWidgetController;
  static const CommandTable<Self> commands{
      {{AuthenticateUser, LoginEmail, LoginFacebook, LoginGuest}, &Self::LoginHandler},
      {GetMachineInfo, &Self::MachineInfoHandler},
      {ServerUpdates::PromoGoodieBagProgressUpdate, &Self::GoodieBagProgressHandler},
      {ServerUpdates::PromoSpinToWinProgressUpdate, &Self::UpdatePromoSpinToWinWidget},
  };
  Init();
  if (periodicBonusWidget) periodicBonusWidget->UpdateData(message);
  if (progressiveEligibilityWidget) progressiveEligibilityWidget->UpdateData(message);
  commands.Dispatch(*this, message);
  if (promoGoodieBagWidget) promoGoodieBagWidget->UpdateData(message);
}

void CasinoWidgetController::Show() {
  Init();
  AnimatedComponent::Show();
  const std::initializer_list<CasinoWidget*> byPreference{progressiveEligibilityWidget.Get(),
                                                          promoSpinToWinWidget.Get(), promoGoodieBagWidget.Get(),
                                                          periodicBonusWidget.Get()};
  for (CasinoWidget* widget : byPreference) {
    if (rotation.Contains(widget)) return rotation.StartWith(*widget);
  }
}

void CasinoWidgetController::AllowHourlyBonus(bool allowed) {
  if (periodicBonusWidget) periodicBonusWidget->AllowHourlyBonus(allowed);
}

void CasinoWidgetController::RemovePromoWidgetsDuringLogin() {
  for (PromoWidget* widget : PromoWidgets()) {
    rotation.Remove(widget);
    if (rotation.IsCurrent(widget) && periodicBonusWidget) rotation.SwitchTo(*periodicBonusWidget);
  }
}

void CasinoWidgetController::RestorePromoWidgetsAfterFailedLogin() {
  for (PromoWidget* widget : PromoWidgets()) rotation.Add(widget);
}

// At once, as the next player's own may follow in the same frame.
void CasinoWidgetController::ForgetPlayer() {
  if (periodicBonusWidget) periodicBonusWidget->ForgetPlayer();
  for (PromoWidget* widget : PromoWidgets()) {
    if (!widget) continue;
    rotation.Remove(widget);
    if (rotation.IsCurrent(widget)) rotation.Switch();
    DestroyWidget(*widget);
  }
}

void CasinoWidgetController::UpdatePromoSpinToWinWidget() {
  const auto model = CasinoModel::GetPromoSpinToWinModel();
  if (!model) return;
  if (Provide(promoSpinToWinWidget, model->WidgetId, PromoSpinToWinWidgetClickedEvent)) {
    promoSpinToWinWidget->OnAnimationComplete += Relay(this, PromoSpinToWinWidgetAnimationCompleteEvent);
  }
  if (!promoSpinToWinWidget) return;
  promoSpinToWinWidget->UpdateWidget(model->SpinTarget, model->SpinCount, model->WinCount, model->ProgressBar);
  rotation.Add(promoSpinToWinWidget.Get());
}

void CasinoWidgetController::PromoSpinToWinTargetReached() {
  if (ShownOrShowing() && rotation.IsCurrent(promoSpinToWinWidget.Get())) promoSpinToWinWidget->TargetReached();
}

void CasinoWidgetController::Init() {
  if (std::exchange(isInitialized, true)) return;
  progressiveEligibilityWidget = CreateWidget<ProgressiveEligibilityWidget>(
      AssetId(CasinoAssetBundles::ProgressiveJackpots, "BigActionJackpots_Panel"));
  periodicBonusWidget =
      CreateWidget<PeriodicBonusWidget>(AssetId(CasinoAssetBundles::CasinoElements2, "PeriodicBonus_Panel"));
  if (!periodicBonusWidget) return;
  periodicBonusWidget->CollectPeriodicBonusEvent += Relay(this, HourlyBonusCollectEvent);
  periodicBonusWidget->PurchasePeriodicBonusEvent += Relay(this, HourlyBonusPurchaseEvent);
  rotation.Add(periodicBonusWidget.Get());
}

void CasinoWidgetController::LoginHandler() {
  for (PromoWidget* widget : PromoWidgets()) {
    if (!rotation.Contains(widget)) RemovePromoWidget(widget);
  }
}

void CasinoWidgetController::MachineInfoHandler(const INetworkData& message) {
  if (message.Bool("data.casinoProgressiveActive")) return rotation.Add(progressiveEligibilityWidget.Get());
  rotation.Remove(progressiveEligibilityWidget.Get());
}

void CasinoWidgetController::GoodieBagProgressHandler(const INetworkData& message) {
  const AssetId id = message.Asset("data.widgetPanel");
  // An update may leave out what has not changed.
  if (!id.IsEmpty() && Provide(promoGoodieBagWidget, id, PromoGoodieBagWidgetClickedEvent)) {
    promoGoodieBagWidget->PromoExpiredEvent += {this, [this] { RemovePromoWidget(promoGoodieBagWidget.Get()); }};
  }
  rotation.Add(promoGoodieBagWidget.Get());
}

void CasinoWidgetController::RemovePromoWidget(PromoWidget* widget) {
  if (!widget) return;
  rotation.Remove(widget);
  const bool isShown = rotation.IsCurrent(widget);
  if (isShown) rotation.Switch();
  // Off the screen no animation would come to its end.
  if (!isShown || !widget->Owner().IsActiveInHierarchy()) return DestroyWidget(*widget);
  widget->DisableAllInteraction();
  widget->ComponentHiddenEvent += {this, [this, widget] { DestroyWidget(*widget); }};
}

// A reference would still reach it in this frame, and an update would put it back into the rotation.
void CasinoWidgetController::DestroyWidget(PromoWidget& widget) {
  if (promoGoodieBagWidget.Get() == &widget) promoGoodieBagWidget = nullptr;
  if (promoSpinToWinWidget.Get() == &widget) promoSpinToWinWidget = nullptr;
  rotation.Remove(&widget);
  widget.Owner().Destroy();
}

}  // namespace Pelzo::Casino
