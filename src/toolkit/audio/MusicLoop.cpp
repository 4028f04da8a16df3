#include "toolkit/audio/MusicLoop.h"

#include "toolkit/audio/AudioManager.h"

namespace Pelzo {
namespace {

constexpr int FadeSteps = 10;
constexpr double FadeStepLength = 0.1;

}  // namespace

MusicLoop::MusicLoop() { lease.LoadedEvent += {this, &MusicLoop::LoadedHandler}; }

void MusicLoop::SetClip(AssetRef<SoundClip> clip) {
  Stop();
  lease.SetClip(std::move(clip));
}

void MusicLoop::Play(float atVolume, bool startingAtZeroVolume) {
  if (atVolume > 0) lease.Acquire();
  volumeOnLoad = lease.IsLoaded() ? std::nullopt : std::optional(atVolume);
  if (volumeOnLoad || (atVolume <= 0 && !IsPlaying())) return;
  lease.PlayLoop();
  if (startingAtZeroVolume) lease.SetLoopVolume(0);
  // The manager runs the fade, so that it still reaches its end when the holder's object is switched off.
  AudioManager::Instance().Run(fade, Fade(atVolume));
}

void MusicLoop::Stop() {
  fade.Stop();
  volumeOnLoad.reset();
  lease.Release();
}

void MusicLoop::LoadedHandler() {
  if (volumeOnLoad) Play(*volumeOnLoad, true);
}

Routine MusicLoop::Fade(float target) {
  const float from = Volume();
  for (int step = 1; step <= FadeSteps && from != target; ++step) {
    lease.SetLoopVolume(std::lerp(from, target, static_cast<float>(step) / FadeSteps));
    co_await Seconds(FadeStepLength);
  }
  if (target <= 0) lease.StopLoop();
}

void FieldCodec<MusicLoop>::Read(MusicLoop& field, ValueReader& reader) {
  AssetRef<SoundClip> clip;
  ReadField(clip, reader);
  field.SetClip(std::move(clip));
}

}  // namespace Pelzo
