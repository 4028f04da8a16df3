#include "casino/hud/topbar/ExperienceBar.h"

#include <fmt/format.h>

#include <cmath>

#include "runtime/core/Tween.h"

namespace Pelzo::Casino {

PELZO_REGISTER(ExperienceBar);

void ExperienceBar::Describe(Description<ExperienceBar>& d) {
  d.Field("progressBar", &ExperienceBar::progressBar, Required)
      .Field("levelText", &ExperienceBar::levelText, Required)
      .Field("xpKapowBadge", &ExperienceBar::xpKapowBadge)
      .Field("xpKapowBar", &ExperienceBar::xpKapowBar, Required)
      .Operation("XPKapowTimeExpiredHandler", &ExperienceBar::UnsetXPKapowBonanza);
}

void ExperienceBar::SetLevel(int level) {
  currentLevel = level;
  levelText->SetText(fmt::format("LEVEL {}", level));
}

void ExperienceBar::SetBarProgress(float percent, float duration) {
  ChooseBar();
  goal = percent;
  filling.Stop();
  if (duration == 0 || !Owner().IsActiveInHierarchy()) return Fill(percent);

  const float start = percent < progressBar->Fill() ? 0 : progressBar->Fill();
  Run(filling, Tween(duration, [this, start, percent](float t) { Fill(std::lerp(start, percent, t)); }));
}

void ExperienceBar::SwitchXPKapow(bool on) {
  isXPKapowOn = on;
  ChooseBar();
}

void ExperienceBar::ChooseBar() {
  const bool isKapowLevel = isXPKapowOn && currentLevel % 2 == 1;
  progressBar->Owner().SetActive(!isKapowLevel);
  xpKapowBar->Owner().SetActive(isKapowLevel);
  SetActive(xpKapowBadge, isKapowLevel);
}

void ExperienceBar::Fill(float amount) {
  for (const Ref<Image>& bar : {progressBar, xpKapowBar}) {
    if (bar) bar->SetFill(amount);
  }
}

}  // namespace Pelzo::Casino
