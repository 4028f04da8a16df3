#include "engine/slot/dash/BonusCompleteDashDataUpdater.h"

#include "engine/flow/forwarders/WinMatch.h"
#include "integration/ICasinoManager.h"

namespace Pelzo::Games {

PELZO_REGISTER(BonusCompleteDashDataUpdater);

void BonusCompleteDashDataUpdater::Describe(Description<BonusCompleteDashDataUpdater>& d) {
  using Self = BonusCompleteDashDataUpdater;
  d.Base<DashDataUpdater>()
      .Field("winCycleController", &Self::winCycleController)
      .Field("winsForwarder", &Self::winsForwarder, Required)
      .Field("bonusWinNames", &Self::bonusWinNames)
      .Field("startWinCycleAndRollupOnPopupComplete", &Self::startWinCycleAndRollupOnPopupComplete)
      .Field("onResumeBaseGameDelayComponent", &Self::onResumeBaseGameDelay);
}

void BonusCompleteDashDataUpdater::WakeStep() {
  winsForwarder->ForwardWins += {this, &BonusCompleteDashDataUpdater::WinsForwarder_ForwardWins};
}

void BonusCompleteDashDataUpdater::AllDataForwarded(const std::string& command) {
  DashDataUpdater::AllDataForwarded(command);
  untilPopupsFinish.Clear();
}

void BonusCompleteDashDataUpdater::PerformDelayAction(DelayFinished delayFinished) {
  Guarded([this] { ReturnFromFeature(); });
  delayFinished(*this);
}

void BonusCompleteDashDataUpdater::ReturnFromFeature() {
  GeneralSetup();
  if (!IsLive()) return;
  const IWinData* trigger = FindWinNamed(currentWinsData, bonusWinNames);
  SetRoundWin(BaseGameWin(), GetBonusTotalWin(trigger ? trigger->WinName : ""));
  Cabinet().SetFadeOutWinOnNewSpin(fadeOutWinOnNewSpin);
  if (!startWinCycleAndRollupOnPopupComplete && !onResumeBaseGameDelay) return;
  untilPopupsFinish.Add(Instance<ICasinoManager>().PopupQueueFinishedEvent,
                        {this, &BonusCompleteDashDataUpdater::Instance_PopupQueueFinishedEvent});
}

void BonusCompleteDashDataUpdater::Instance_PopupQueueFinishedEvent() {
  untilPopupsFinish.Clear();
  if (onResumeBaseGameDelay) return onResumeBaseGameDelay.Perform();
  if (winCycleController) winCycleController->StartWinCycle();
  Cabinet().PlayWinRollupAnimation();
}

}  // namespace Pelzo::Games
