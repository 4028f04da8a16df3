#include "engine/flow/cabinet/DelayedRollup.h"

#include "integration/ICabinetManager.h"

namespace Pelzo::Games {

PELZO_REGISTER(DelayedRollup);
PELZO_REGISTER(DelayedRollupWithChecks);

void DelayedRollup::Describe(Description<DelayedRollup>& d) { d.Field("waitForRollup", &DelayedRollup::waitForRollup); }

void DelayedRollup::Perform() {
  if (waitForRollup) FinishWithTheRollup();
  const float duration = Instance<ICabinetManager>().PlayWinRollupAnimation();
  if (!waitForRollup) return Finish();
  if (duration > 0 && IsRunning()) rollingUp = true;
}

void DelayedRollup::Interrupt() {
  auto* cabinet = Existing<ICabinetManager>();
  // A slam reports a completion even when nothing rolls, which in auto-play would start a spin.
  if (std::exchange(rollingUp, false) && cabinet && cabinet->WinAnimationPlaying()) cabinet->SlamRollup();
}

void DelayedRollup::FinishWithTheRollup() {
  whileRunning.Add(Instance<ICabinetManager>().WinRollupCompleteEvent, {this, &DelayedRollup::OnRollupComplete});
}

void DelayedRollup::OnRollupComplete() {
  rollingUp = false;
  Finish();
}

void DelayedRollupWithChecks::Perform() {
  if (winAnimCompletedForPlay) return Finish();
  if (waitForRollup) FinishWithTheRollup();
  auto& cabinet = Instance<ICabinetManager>();
  if (!cabinet.WinAnimationPlaying()) cabinet.PlayWinRollupAnimation();
  if (!waitForRollup) Finish();
}

void DelayedRollupWithChecks::WakeStep() {
  auto& cabinet = Instance<ICabinetManager>();
  cabinet.StartSpinEvent += {this, &DelayedRollupWithChecks::ClearRollupComplete};
  cabinet.WinRollupStartedEvent += {this, &DelayedRollupWithChecks::ClearRollupComplete};
  cabinet.WinRollupCompleteEvent += {this, [this] { winAnimCompletedForPlay = true; }};
}

void DelayedRollupWithChecks::DisableStep() {
  DelayedRollup::DisableStep();
  ClearRollupComplete();
}

}  // namespace Pelzo::Games
