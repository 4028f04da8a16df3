/*
 * Shows the spins made towards the next prize and picks the animator's clip for each step.
 * UpdateWidget stores the number of prizes, which TargetReached later uses to choose the cheer, so
 * the update has to come first. The end of the cheer arrives through the meter's event, which
 * WakeStep passes on as OnAnimationComplete.
 */
#include "casino/promotions/spintowin/PromoSpinToWinProgressWidget.h"

#include "runtime/base/Relay.h"

namespace Pelzo::Casino {

PELZO_REGISTER(PromoSpinToWinProgressWidget);
PELZO_REGISTER(PromoSpinToWinProgressMysteryWidget);

void PromoSpinToWinProgressWidget::Describe(Description<PromoSpinToWinProgressWidget>& d) {
  using Self = PromoSpinToWinProgressWidget;
  d.Base<PromoWidget>()
      .Field("progressBar", &Self::progressBar, Required)
      .Field("progressText", &Self::progressText)
      .Field("progressAnimator", &Self::progressAnimator, Required)
      .Field("meter", &Self::meter);
}

void PromoSpinToWinProgressWidget::UpdateWidget(int spinsRequired, int spinCount, int prizes, float progress) {
  // Kept from falling below 0, as the remainder in TargetState would turn -1 into
  // "Win_Challenge0". A count of 4 gives "Win_Challenge2".
  wonCount = std::max(prizes, 0);
  progressBar->SetBarProgress(progress, 0.1f);
  progressText.Set({{"%DT1%", std::to_string(spinCount)}, {"%DT2%", std::to_string(spinsRequired)}});
  // Another clip would cut the cheer short of the event that lets the lobby go on.
  const bool isCheering = meter && meter->IsHolding();
  if (spinCount == 0 || isCheering || !progressAnimator->IsActiveAndEnabled()) return;
  if (const std::string_view state = StateAfterSpin(spinsRequired, spinCount); !state.empty()) PlayAtOnce(state);
}

void PromoSpinToWinProgressWidget::TargetReached() {
  // With the animator out of action no clip would report its end, so the end is told at once and
  // whoever waits for it can go on.
  if (!progressAnimator->IsActiveAndEnabled()) return OnAnimationComplete();
  PlayAtOnce(TargetState());
}

void PromoSpinToWinProgressWidget::WakeStep() {
  PromoWidget::WakeStep();
  if (meter) meter->OnAnimationComplete += Relay(this, OnAnimationComplete);
}

std::string_view PromoSpinToWinProgressWidget::StateAfterSpin(int, int spinCount) const {
  return spinCount == 1 ? "FirstSpin" : "";
}

void PromoSpinToWinProgressWidget::PlayAtOnce(std::string_view state) {
  progressAnimator->Play(state, 0);
  progressAnimator->Advance(0);
}

std::string_view PromoSpinToWinProgressMysteryWidget::StateAfterSpin(int spinsRequired, int spinCount) const {
  if (spinCount == 1) return "FirstSpin";
  // The full count plays nothing here and leaves the animator to TargetReached. With 5 spins
  // required, 1 gives "FirstSpin", 2 to 4 give "SpinAdded" and 5 gives none.
  return spinCount == spinsRequired ? "" : "SpinAdded";
}

}  // namespace Pelzo::Casino
