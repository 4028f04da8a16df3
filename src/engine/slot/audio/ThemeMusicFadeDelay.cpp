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
  FinishAtEndStateAfter(Fade());
}

void ThemeMusicFadeDelay::Interrupt() {
  if (!musicController) return;
  musicController->SetVolume(endVolume);
  if (endVolume == 0) musicController->Stop();
}

void ThemeMusicFadeDelay::DisableStep() {
  if (IsRunning()) InterruptReset(false);
}

Routine ThemeMusicFadeDelay::Fade() {
  const float from = startVolume < 0 ? musicController->Volume() : startVolume;
  return Tween(fadeLength, [this, from](float t) { musicController->SetVolume(std::lerp(from, endVolume, t)); });
}

}  // namespace Pelzo::Games
