/*
 * Holds one clip and its playback. PlayMusic marks a play as due, and PlayIfDue starts it at once
 * or when the clip reports that it has loaded, taking the mark away so that one request starts one
 * playback.
 */
#include "bonuses/wheels/music/WheelMusicController.h"

#include "runtime/core/Tween.h"

namespace Pelzo::Games {

WheelMusicController::WheelMusicController() { music.LoadedEvent += {this, &WheelMusicController::PlayIfDue}; }

void WheelMusicController::PlayMusic(const AssetRef<SoundClip>& clip, bool loop, float volume) {
  LoadMusic(clip);
  playback.Stop();
  audioParams = {.volume = volume, .loop = loop};
  // Lets a FadeOut that is still running see that newer music has begun, and leave it alone.
  ++plays;
  // Set only after LoadMusic, which clears the mark when it changes the clip.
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
  // Kept in the parameters too, so that a change made during loading holds when the music starts.
  audioParams.volume = Clamp01(volume);
  playback.SetVolume(audioParams.volume);
}

Routine WheelMusicController::FadeOut(float seconds) {
  return Tween(CheckForIsPlaying() ? seconds : 0, [this, play = plays, from = GetCurrentVolume()](float fraction) {
    if (plays != play) return;
    SetMusicVolume(std::lerp(from, 0.f, fraction));
    if (fraction == 1) StopMusic();
  });
}

}  // namespace Pelzo::Games
