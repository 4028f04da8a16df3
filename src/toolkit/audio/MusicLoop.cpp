#include "toolkit/audio/MusicLoop.h"

#include "toolkit/audio/AudioManager.h"

namespace Pelzo {
namespace {

constexpr float FadeSeconds = 1;

}  // namespace

MusicLoop::MusicLoop() { lease.LoadedEvent += {this, &MusicLoop::LoadedHandler}; }

void MusicLoop::SetClip(AssetRef<SoundClip> clip) {
  Stop();
  lease.SetClip(std::move(clip));
}

void MusicLoop::Play(float atVolume) {
  if (atVolume > 0) lease.Acquire();
  volumeOnLoad = lease.IsLoaded() ? std::nullopt : std::optional(atVolume);
  if (volumeOnLoad || (atVolume <= 0 && !IsPlaying())) return;
  if (IsPlaying() && fade.IsRunning() && goal == atVolume) return;
  if (!IsPlaying()) Begin();
  goal = atVolume;
  // The manager runs the fade, so that it still reaches its end when the holder's object is switched off.
  AudioManager::Instance().Run(fade, FadeVolume(playback, Volume(), atVolume, FadeSeconds));
}

void MusicLoop::Stop() {
  fade.Stop();
  volumeOnLoad.reset();
  std::exchange(playback, {}).Stop(FadeSeconds);
  lease.Release();
}

void MusicLoop::LoadedHandler() {
  if (volumeOnLoad) Play(*volumeOnLoad);
}

void MusicLoop::Begin() {
  const std::vector<AudioPlayback> others = AudioManager::GetGrouping().PlaybacksOf(lease.ClipId());
  const AudioPlayback other = others.empty() ? AudioPlayback() : others.back();
  playback = lease.Play({.volume = other.Volume(), .loop = true, .startTime = other.Position()});
  other.Stop();
}

void FieldCodec<MusicLoop>::Read(MusicLoop& field, ValueReader& reader) {
  AssetRef<SoundClip> clip;
  ReadField(clip, reader);
  field.SetClip(std::move(clip));
}

}  // namespace Pelzo
