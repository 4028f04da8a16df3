#include "bonuses/wheels/music/WheelMusicController.h"

#include "runtime/core/Clock.h"

namespace Pelzo::Games {

WheelMusicController::WheelMusicController() { music.LoadedEvent += {this, &WheelMusicController::PlayIfDue}; }

void WheelMusicController::PlayMusic(const AssetRef<SoundClip>& clip, bool loop, float volume) {
  LoadMusic(clip);
  playback.Stop();
  audioParams = {.volume = volume, .loop = loop};
  ++plays;
  playIsDue = true;
  if (music.IsLoaded()) PlayIfDue();
}

void WheelMusicController::PlayIfDue() {
  if (std::exchange(playIsDue, false)) playback = music.Play(audioParams);
}

void WheelMusicController::LoadMusic(const AssetRef<SoundClip>& clip) {
  if (clip != music.GetClip()) {
    StopMusic();
    music.SetClip(clip);
  }
  music.Load();
}

void WheelMusicController::StopMusic() {
  playIsDue = false;
  playback.Stop();
  music.Unload();
}

void WheelMusicController::SetMusicVolume(float volume) {
  audioParams.volume = Clamp01(volume);
  playback.SetVolume(audioParams.volume);
}

Routine WheelMusicController::FadeOut(float seconds) {
  const int play = plays;
  const float from = GetCurrentVolume();
  for (float elapsed = 0; elapsed < seconds && CheckForIsPlaying(); elapsed += Time().Delta()) {
    SetMusicVolume(Lerp(from, 0.f, elapsed / seconds));
    co_await NextFrame();
    if (plays != play) co_return;
  }
  StopMusic();
}

}  // namespace Pelzo::Games
