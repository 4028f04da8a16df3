#include "engine/slot/audio/ThemeMusicFadeDelay.h"

#include "runtime/core/Clock.h"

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
  musicController->SetVolume(from);
  const int steps = static_cast<int>(fadeLength / Clock::FixedStepLength);
  for (int step = 1; step <= steps; ++step) {
    co_await NextFrame();
    musicController->SetVolume(std::lerp(from, endVolume, static_cast<float>(step) / static_cast<float>(steps)));
  }
}

}  // namespace Pelzo::Games
