#include "casino/sidepanels/ProgressivePanelController.h"

#include "host/network/messages/CommandTable.h"
#include "host/network/messages/ServerCommands.h"
#include "host/network/messages/ServerEvents.h"
#include "host/network/messages/ServerUpdates.h"
#include "model/CasinoModel.h"
#include "runtime/base/Relay.h"
#include "toolkit/assets/AssetTemplates.h"

namespace Pelzo::Casino {

PELZO_REGISTER(ProgressivePanelController);

void ProgressivePanelController::UpdateData(const INetworkData& message) {
  using Self = ProgressivePanelController;
  static const CommandTable<Self> commands{
      {ServerCommands::GetMachineInfo, &Self::MachineInfoHandler},
      {ServerEvents::TriggerPromoSpinToWinProgressPopup, &Self::SpinToWinAnnouncedHandler},
      {ServerUpdates::PromoSpinToWinProgressUpdate, &Self::UpdateSpinToWinWidget},
  };
  Init();
  hourlyBonus->UpdateData(message);
  progressiveEligibilityWidget->UpdateData(message);
  commands.Dispatch(*this, message);
}

void ProgressivePanelController::Show() {
  Init();
  AnimatedComponent::Show();
  hourlyBonus->Owner().SetActive(true);
}

void ProgressivePanelController::AllowHourlyBonus(bool allowed) {
  Init();
  hourlyBonus->SetEnabledState(allowed);
}

void ProgressivePanelController::RemovePromoSpinToWinWidget() {
  if (promoSpinToWinWidget) std::exchange(promoSpinToWinWidget, nullptr)->Owner().Destroy();
}

void ProgressivePanelController::Init() {
  using namespace CasinoAssetBundles;
  if (hourlyBonus) return;
  hourlyBonus = LoadTemplate<HourlyBonus>(AssetId(CasinoElements2, "PeriodicBonus")).Instantiate(&Owner());
  hourlyBonus->CollectEvent += Relay(this, HourlyBonusCollectEvent);
  hourlyBonus->PurchaseEvent += Relay(this, HourlyBonusPurchaseEvent);
  hourlyBonus->Owner().SetActive(false);

  const AssetId jackpots(ProgressiveJackpots, "ProgressiveJackpots_Module");
  progressiveEligibilityWidget = LoadTemplate<ProgressiveEligibilityWidget>(jackpots).Instantiate(&Owner());
}

void ProgressivePanelController::MachineInfoHandler(const INetworkData& message) {
  if (message.At("data.casinoProgressiveActive")) return progressiveEligibilityWidget->Show();
  progressiveEligibilityWidget->Owner().SetActive(false);
}

void ProgressivePanelController::SpinToWinAnnouncedHandler() {
  if (!promoSpinToWinWidget) {
    const AssetId id(CasinoAssetBundles::PromoSpinToWin, "SpinToWin_Module");
    promoSpinToWinWidget = InstantiateTemplate<PromoSpinToWinProgressWidget>(id, &Owner());
    if (!promoSpinToWinWidget) return;
    promoSpinToWinWidget->ClickEvent += Relay(this, PromoSpinToWinWidgetClicked);
    promoSpinToWinWidget->Show();
  }
  UpdateSpinToWinWidget();
}

void ProgressivePanelController::UpdateSpinToWinWidget() {
  const auto model = CasinoModel::GetPromoSpinToWinModel();
  if (!promoSpinToWinWidget || !model) return;
  promoSpinToWinWidget->UpdateWidget(model->SpinTarget, model->SpinCount, model->WinCount, model->ProgressBar);
}

}  // namespace Pelzo::Casino
