/*
 * Keeps the last progress event, so that its popup can be opened again without a new one, and
 * tells when the promotion is over. A reward that is not repeatable starts a routine that waits
 * for animations and then raises CompleteEvent, while a progress popup that hides with its clock
 * run out raises TimeExpiredEvent. ForgetPlayer drops both the stored event and the wait.
 */
#include "casino/promotions/spintowin/PromoSpinToWinPopupController.h"

#include "casino/promotions/spintowin/SpinToWinPopups.h"
#include "model/CasinoModel.h"

namespace Pelzo::Casino {

void PromoSpinToWinPopupController::SetData(const IEventData& data) {
  if (const auto* news = dynamic_cast<const TriggerPromoSpinToWinProgressPopupEvent*>(&data)) progress = *news;
  EventPopupHost::SetData(data);

  const auto* reward = dynamic_cast<const TriggerPromoSpinToWinRewardPopupEvent*>(&data);
  if (!reward) return;
  // A newer reward ends a wait still under way, even if it is repeatable and starts none itself.
  endRoutine.Stop();
  if (reward->Repeatable) return;
  Owner().SetActive(true);
  Run(endRoutine, EndSpinToWin());
}

void PromoSpinToWinPopupController::CreateInfoPopup() {
  const auto promotion = CasinoModel::GetPromoSpinToWinModel();
  // Until a progress event has come for this player there is nothing to open.
  if (!promotion || !progress) return;
  progress->SpinTarget = promotion->SpinTarget;
  progress->SpinCount = promotion->SpinCount;
  progress->WinCount = promotion->WinCount;
  progress->ExpiryTime = promotion->ExpiryTime;
  EventPopupHost::SetData(*progress);
}

void PromoSpinToWinPopupController::ForgetPlayer() {
  progress.reset();
  endRoutine.Stop();
}

void PromoSpinToWinPopupController::SubComponentHiddenHandler() {
  const auto* popup = dynamic_cast<PromoSpinToWinProgressPopup*>(currentPopup.Get());
  // Read before DestroyPopup, as the clock belongs to the popup.
  const bool ranOut = popup && popup->IsExpired();
  DestroyPopup();
  // Without a listener the end is reported as an ordinary hiding.
  if (ranOut && TimeExpiredEvent) return TimeExpiredEvent();
  SubComponentHidden();
}

Routine PromoSpinToWinPopupController::EndSpinToWin() {
  while (CasinoModel::WaitOnAnimation()) co_await EndOfFrame();
  CompleteEvent();
}

}  // namespace Pelzo::Casino
