#include "engine/slot/audio/ThemeMusicController.h"

namespace Pelzo::Games {

PELZO_REGISTER(ThemeMusicController);

void ThemeMusicController::Describe(Description<ThemeMusicController>& d) {
  d.Field("clip", &ThemeMusicController::clip, Required)
      .Field("stopAfterScene", &ThemeMusicController::stopAfterScene)
      .Field("volume", &ThemeMusicController::volume);
}

ThemeMusicController::ThemeMusicController() { clip.LoadedEvent += {this, &ThemeMusicController::PlayIfDue}; }

void ThemeMusicController::OnShowScene() {
  playIsDue = !adopted.IsPlaying();
  clip.Load();
  if (clip.IsLoaded()) PlayIfDue();
}

void ThemeMusicController::HideScene() {
  playIsDue = false;
  if (stopAfterScene) Stop();
}

void ThemeMusicController::Stop() {
  playIsDue = false;
  GamePlayback::StopAllOf(clip.GetClip());
  clip.Unload();
}

GamePlayback ThemeMusicController::Playback() const {
  const std::vector<GamePlayback> all = GamePlayback::AllOf(clip.GetClip());
  return all.empty() ? GamePlayback() : all.front();
}

void ThemeMusicController::PlayIfDue() {
  if (!std::exchange(playIsDue, false)) return;
  adopted = IsPlaying() ? Playback() : clip.Play();
  adopted.SetVolume(volume);
  adopted.SetLoop(true);
}

}  // namespace Pelzo::Games
