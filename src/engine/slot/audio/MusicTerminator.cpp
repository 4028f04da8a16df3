/*
 * Finds the music by its clip, then fades it or waits for its end; either way leads to StopMusic.
 * One ending runs at a time. `hasRun` tells a disable step after a performance from one before it,
 * when the music must be left alone.
 */
#include "engine/slot/audio/MusicTerminator.h"

namespace Pelzo::Games {

PELZO_REGISTER(MusicTerminator);

void MusicTerminator::Describe(Description<MusicTerminator>& d) {
  d.Field("musicToTerminate", &MusicTerminator::musicToTerminate)
      .Field("fadeOutDuration", &MusicTerminator::fadeOutDuration)
      .Field("unloadWhenComplete", &MusicTerminator::unloadWhenComplete);
}

void MusicTerminator::TerminateMusic() {
  hasRun = true;
  if (!MusicPlays() || ending.IsRunning()) return;
  Run(ending, fadeOutDuration > 0 ? FadeOutMusic() : StopSummaryMusicWhenComplete());
}

void MusicTerminator::ForceStop() {
  if (!hasRun || !MusicPlays()) return;
  // Otherwise the ending routine would go on, and could unload a second holder.
  StopRoutines();
  StopMusic(true);
}

Routine MusicTerminator::FadeOutMusic() {
  const std::vector<AudioPlayback> playbacks = GameLayerAudio::AllOf(musicToTerminate);
  if (playbacks.size() != 1) co_return;
  const RoutineHandle fade = Run(FadeVolume(playbacks[0], playbacks[0].Volume(), 0, fadeOutDuration));
  co_await fade;
  co_await NextFrame();
  StopMusic(unloadWhenComplete);
}

Routine MusicTerminator::StopSummaryMusicWhenComplete() {
  // A loop keeps this waiting until something else stops it.
  co_await AsSoonAs([this] { return !MusicPlays(); });
  StopMusic(unloadWhenComplete);
}

void MusicTerminator::StopMusic(bool unload) {
  GameLayerAudio::StopAllOf(musicToTerminate);
  if (unload) GameClip::UnloadOneHolderOf(musicToTerminate);
}

}  // namespace Pelzo::Games
