/*
 * Moves the volume between two playbacks, `current` and `fadingIn`. Before loading is done
 * PlayMusic only notes the request, which StartWhenLoaded plays; afterwards requests go through
 * CrossFadeMusic, whose tween ends in EndCrossFade. Disabling settles a running fade and clears
 * `loaded`, so that enabling waits anew.
 */
#include "engine/slot/audio/MusicController.h"

#include "runtime/core/Tween.h"

namespace Pelzo::Games {

PELZO_REGISTER(MusicController);

void MusicController::Describe(Description<MusicController>& d) {
  d.Field("crossFadeDuration", &MusicController::crossFadeDuration)
      .Field("maxMusicVolume", &MusicController::maxMusicVolume)
      .Field("allPossibleClipsToLoad", &MusicController::allPossibleClipsToLoad);
}

void MusicController::PlayMusic(const AssetRef<SoundClip>& clip, bool loop) {
  const bool isNew = clip != lastLoop;
  if (isNew) restingPosition = 0;
  lastLoop = loop ? clip : nullptr;
  if (loaded) return CrossFadeMusic(clip, loop);
  // A loop that played on through a disable step is cut here if other music is wanted; the same
  // music carries on.
  if (isNew) std::exchange(current, {}).Stop();
  openingMusic = clip;
}

void MusicController::TerminateMusic(const AssetRef<SoundClip>& clip) {
  lastLoop = nullptr;
  if (!loaded) return;
  terminatingMusic = true;
  CrossFadeMusic(clip, false);
}

void MusicController::EnableStep() {
  if (!allPossibleClipsToLoad.empty()) Run(StartWhenLoaded());
}

void MusicController::DisableStep() {
  Abandon();
  StopRoutines();
  // The newcomer becomes current before anything is decided, so a terminator that is still fading
  // in rings out too.
  if (fadingIn.IsPlaying()) EndCrossFade();
  openingMusic = nullptr;
  loaded = terminatingMusic = false;
  const bool goesOn = std::exchange(playsOn, false) && lastLoop;
  if (!current.Loops()) {
    current = {};
  } else if (goesOn) {
    current.SetVolume(maxMusicVolume);
  } else {
    restingPosition = current.Position();
    std::exchange(current, {}).Stop();
  }
}

void MusicController::EndTerminatorFade() {
  if (!terminatingMusic) return;
  fade.Stop();
  EndCrossFade();
}

void MusicController::AlsoLoad(const AssetRef<SoundClip>& clip) {
  if (std::ranges::count(allPossibleClipsToLoad, clip, &GameClip::GetClip) == 0) allPossibleClipsToLoad.Add(clip);
}

Routine MusicController::StartWhenLoaded() {
  co_await Until([this] { return !allPossibleClipsToLoad.IsPending(); });
  loaded = true;
  // This is a loop that played on while disabled; starting it again would double it.
  if (current.IsPlaying()) co_return;
  current = GameLayerAudio::Play(openingMusic, {.volume = maxMusicVolume, .loop = true, .startTime = restingPosition});
}

void MusicController::CrossFadeMusic(const AssetRef<SoundClip>& clip, bool loop) {
  const bool wasFading = fade.IsRunning();
  const bool isFadingToSilence = wasFading && !fadingIn.IsPlaying();
  if (isFadingToSilence && !clip) return;
  if (wasFading) {
    StopTheLouder();
  } else {
    progress = 0;
  }

  const bool keepsInStep = clip && !terminatingMusic && (wasFading || openingMusic);
  // Starts where the surviving piece is, wrapped to the new length: 70 seconds into the old, a
  // 32-second clip starts at 6. A length of 0 would give no valid remainder.
  const float position = keepsInStep && clip->Length() > 0 ? std::fmod(current.Position(), clip->Length()) : 0;
  const float volume = crossFadeDuration > 0 ? 0 : maxMusicVolume;
  fadingIn = GameLayerAudio::Play(clip, {.volume = volume, .loop = loop, .startTime = position});
  if (crossFadeDuration <= 0) return EndCrossFade();
  Run(fade, CrossFade());
}

/// The newcomer takes the place of the louder of the two, so the level as a whole does not jump.
void MusicController::StopTheLouder() {
  // With a maximum of 1 and progress 0.3, `current` is at 0.7 and the newcomer at 0.3. After the
  // swap progress is 0.7, so the quieter one stays at 1 - 0.7 = 0.3 and the next piece takes over
  // at about 0.7.
  if (progress < 0.5f) {
    progress = 1 - progress;
    std::swap(current, fadingIn);
  }
  fadingIn.Stop();
}

Routine MusicController::CrossFade() {
  // Only the part that is left takes time: from 0.7, a 2-second fade needs 0.6 seconds.
  return Tween(crossFadeDuration * (1 - progress), [this, from = progress](float fraction) {
    progress = std::lerp(from, 1.f, fraction);
    current.SetVolume(maxMusicVolume - progress);
    fadingIn.SetVolume(progress);
    if (fraction == 1) EndCrossFade();
  });
}

void MusicController::EndCrossFade() {
  std::exchange(current, std::exchange(fadingIn, {})).Stop();
  terminatingMusic = false;
}

}  // namespace Pelzo::Games
