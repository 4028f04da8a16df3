#include "toolkit/widgets/ProgressBar.h"

#include "runtime/core/Object.h"
#include "runtime/core/Tween.h"

namespace Pelzo {

PELZO_REGISTER(ProgressBar);

void ProgressBar::Describe(Description<ProgressBar>& d) { d.Field("progressBar", &ProgressBar::progressBar, Required); }

void ProgressBar::SetBarProgress(float percent, float duration) {
  goal = percent;
  if (!Owner().IsActiveInHierarchy()) return progressBar->SetFill(percent);
  const float start = percent < progressBar->Fill() ? 0 : progressBar->Fill();
  const auto fill = [this, start, percent](float t) { progressBar->SetFill(std::lerp(start, percent, t)); };
  Run(filling, Tween(duration, fill));
}

void ProgressBar::DisableStep() {
  filling.Stop();
  if (goal && progressBar) progressBar->SetFill(*goal);
}

}  // namespace Pelzo
