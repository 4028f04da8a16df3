#include "engine/slot/audio/ThemeMusicFadeDelay.h"

#include "runtime/core/Tween.h"

namespace Pelzo::Games {

PELZO_REGISTER(ThemeMusicFadeDelay);

void ThemeMusicFadeDelay::Describe(Description<ThemeMusicFadeDelay>& d) {
  d.Field("musicController", &ThemeMusicFadeDelay::musicController, Required)
      .Field("fadeLength", &ThemeMusicFadeDelay::fadeLength)
      .Field("startVolume", &ThemeMusicFadeDelay::startVolume)
      .Field("endVolume", &ThemeMusicFadeDelay::endVolume);
}

void ThemeMusicFadeDelay::Perform() {
  musicController->OnShowScene();
  const float from = startVolume < 0 ? musicController->Volume() : startVolume;
  FinishAtEndStateAfter(StepTween(
      fadeLength, [this, from](float fraction) { musicController->SetVolume(std::lerp(from, endVolume, fraction)); }));
}

void ThemeMusicFadeDelay::Interrupt() {
  if (!musicController) return;
  musicController->SetVolume(endVolume);
  if (endVolume == 0) musicController->Stop();
}

void ThemeMusicFadeDelay::DisableStep() {
  if (IsRunning()) InterruptReset(false);
}

}  // namespace Pelzo::Games
