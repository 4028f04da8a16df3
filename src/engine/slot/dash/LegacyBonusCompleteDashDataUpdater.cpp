#include "engine/slot/dash/LegacyBonusCompleteDashDataUpdater.h"

#include "engine/flow/forwarders/WinMatch.h"
#include "integration/ICasinoManager.h"

namespace Pelzo::Games {

PELZO_REGISTER(LegacyBonusCompleteDashDataUpdater);

void LegacyBonusCompleteDashDataUpdater::Describe(Description<LegacyBonusCompleteDashDataUpdater>& d) {
  using Self = LegacyBonusCompleteDashDataUpdater;
  d.Base<LegacyDashDataUpdater>()
      .Field("winCycleController", &Self::winCycleController)
      .Field("winsForwarder", &Self::winsForwarder, Required)
      .Field("gameRulesController", &Self::gameRulesController)
      .Field("transitionController", &Self::transitionController)
      .Field("bonusWinNames", &Self::bonusWinNames);
}

void LegacyBonusCompleteDashDataUpdater::WakeStep() {
  using Self = LegacyBonusCompleteDashDataUpdater;
  LegacyDashDataUpdater::WakeStep();
  winsForwarder->ForwardWins += {this, &Self::WinsForwarder_ForwardWins};
  if (gameRulesController) gameRulesController->Opened += {this, &Self::OnGameRulesOpened};
}

void LegacyBonusCompleteDashDataUpdater::ForwardData(const INetworkData& spin) {
  DropPresentation();
  LegacyDashDataUpdater::ForwardData(spin);
}

void LegacyBonusCompleteDashDataUpdater::WinsForwarder_ForwardWins(const WinList& wins) {
  const IWinData* trigger = FindWinNamed(wins, bonusWinNames);
  currentBonusWinName = trigger ? trigger->WinName : "";
  bonusTriggered = trigger && transitionController && transitionController->CurrentScene() &&
                   transitionController->SceneChangePending();
  if (bonusTriggered) OnBonusInitiation();
}

void LegacyBonusCompleteDashDataUpdater::OnBonusInitiation() {
  Cabinet().SetRollupEnabled(false);
  Instance<ICasinoManager>().AllowPopups(false);
}

bool LegacyBonusCompleteDashDataUpdater::TransitionedToNewScene() const {
  return transitionController && transitionController->SceneTransitionInProgress() &&
         !transitionController->SceneChangePending();
}

void LegacyBonusCompleteDashDataUpdater::SetInstanceValuesWhenEnabled() {
  LegacyDashDataUpdater::SetInstanceValuesWhenEnabled();
  if (!IsLive() || !TransitionedToNewScene()) return;
  const std::optional<std::int64_t> bonusTotal = BonusTotal(currentBonusWinName);
  if (!bonusTotal) return ReleaseWithheldCoins();

  presentationPending = true;
  untilPopupsFinish.Add(Instance<ICasinoManager>().PopupQueueFinishedEvent,
                        {this, &LegacyBonusCompleteDashDataUpdater::Instance_PopupQueueFinishedEvent});
  baseGameWin = BaseGameWin();
  currentBonusTotalWin = *bonusTotal;
  currentSpin.FreePlay = false;
  Cabinet().SetSpinResult(currentSpin);
  Cabinet().SetIncrementScore(incrementWinMeter);
  Cabinet().SetFadeOutWinOnNewSpin(fadeOutWinOnNewSpin);
}

void LegacyBonusCompleteDashDataUpdater::Instance_PopupQueueFinishedEvent() {
  untilPopupsFinish.Clear();
  presentationPending = false;
  if (winCycleController) winCycleController->StartWinCycle();
  SetRoundWin(baseGameWin, currentBonusTotalWin);
  Cabinet().PlayWinRollupAnimation();
}

void LegacyBonusCompleteDashDataUpdater::OnGameRulesOpened() {
  DropPresentation();
  currentBonusWinName.clear();
  bonusTriggered = false;
}

void LegacyBonusCompleteDashDataUpdater::DropPresentation() {
  untilPopupsFinish.Clear();
  if (std::exchange(presentationPending, false)) ReleaseWithheldCoins();
}

}  // namespace Pelzo::Games
