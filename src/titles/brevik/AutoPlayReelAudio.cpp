#include "titles/brevik/AutoPlayReelAudio.h"

#include "integration/ICabinetManager.h"
#include "integration/ICasinoManager.h"

namespace Pelzo::Games {

namespace {

bool IsAutoPlaying() {
  const auto* cabinet = Existing<ICabinetManager>();
  return cabinet && cabinet->GetCurrentDashConfiguration().AutoPlayEnabled;
}

}  // namespace

PELZO_REGISTER(AutoPlayReelAudio);
PELZO_REGISTER(DelayedAutoPlayMusicFade);

void AutoPlayReelAudio::Describe(Description<AutoPlayReelAudio>& d) {
  d.Base<ReelSmartAudioPlayer>()
      .Field("reelAudio", &AutoPlayReelAudio::reelAudio)
      .Field("defaultVolume", &AutoPlayReelAudio::defaultVolume);
}

void AutoPlayReelAudio::WakeStep() {
  ReelSmartAudioPlayer::WakeStep();
  if (auto* host = Existing<ICasinoManager>()) host->PopupOpenedEvent += {this, &AutoPlayReelAudio::PauseLoop};
}

void AutoPlayReelAudio::DisableStep() {
  reelAudio.Unload();
  running = false;
  ReelSmartAudioPlayer::DisableStep();
}

void AutoPlayReelAudio::AfterGameLoaded() {
  ReelSmartAudioPlayer::AfterGameLoaded();
  reelAudio.Load();
}

void AutoPlayReelAudio::ReelSlammed(int reelIndex) {
  ReelSmartAudioPlayer::ReelSlammed(reelIndex);
  if (reelIndex == IReelContainer::WholeSet) StopSpinSound();
}

void AutoPlayReelAudio::PlaySpinSound() {
  if (!reelAudio.IsPlaying()) {
    Run(start, StartLoop());
  } else if (!running) {
    reelAudio.Resume();
  }
  running = true;
}

void AutoPlayReelAudio::StopSpinSound() {
  if (IsActiveAndEnabled() && !IsAutoPlaying()) PauseLoop();
}

Routine AutoPlayReelAudio::StartLoop() {
  reelAudio.Load();
  co_await AsSoonAs([this] { return reelAudio.IsLoaded(); });
  reelAudio.Play(AudioPlaybackParameters{.volume = defaultVolume, .loop = true});
}

void AutoPlayReelAudio::PauseLoop() {
  start.Stop();
  reelAudio.Pause();
  running = false;
}

void DelayedAutoPlayMusicFade::Describe(Description<DelayedAutoPlayMusicFade>& d) {
  d.Field("reelAudio", &DelayedAutoPlayMusicFade::reelAudio, Required)
      .Field("startVolume", &DelayedAutoPlayMusicFade::startVolume)
      .Field("endVolume", &DelayedAutoPlayMusicFade::endVolume)
      .Field("fadeTime", &DelayedAutoPlayMusicFade::fadeTime);
}

void DelayedAutoPlayMusicFade::Perform() {
  GameLayerAudioPlayer& loop = reelAudio->reelAudio;
  if (!loop.IsPlaying()) return Finish();
  const float from = startVolume < 0 ? loop.GetPlayingVolume() : startVolume;
  loop.SetVolume(from);
  fadeTime > 0 ? FinishAfter(StepVolume(loop.Playback(), from, endVolume, fadeTime)) : Finish();
}

void DelayedAutoPlayMusicFade::Cleanup() {
  Abandon();
  endVolume > 0 ? reelAudio->reelAudio.SetVolume(endVolume) : reelAudio->reelAudio.Unload();
}

}  // namespace Pelzo::Games
