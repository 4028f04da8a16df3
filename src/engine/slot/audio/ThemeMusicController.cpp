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
  GameLayerAudio::StopAllOf(clip.GetClip());
  clip.Unload();
}

AudioPlayback ThemeMusicController::Playback() const {
  const std::vector<AudioPlayback> all = GameLayerAudio::AllOf(clip.GetClip());
  return all.empty() ? AudioPlayback() : all.front();
}

void ThemeMusicController::PlayIfDue() {
  if (!std::exchange(playIsDue, false)) return;
  adopted = IsPlaying() ? Playback() : clip.Play();
  adopted.SetVolume(volume);
  adopted.SetLoop(true);
}

}  // namespace Pelzo::Games
