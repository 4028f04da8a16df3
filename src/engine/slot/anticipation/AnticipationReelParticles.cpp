/*
 * Shows particles and plays a sound while a reel is awaited. `Anticipate` stores one share per lit
 * reel in `lights`, and dropping it is how the light is given up: on that reel's bounce, on a
 * clear, or when all reels have stopped. The sound has its own course, since a plain clear leaves
 * it playing until the reels have stopped, a slam or the next `Anticipate`.
 */
#include "engine/slot/anticipation/AnticipationReelParticles.h"

namespace Pelzo::Games {

PELZO_REGISTER(ParticleReel);
PELZO_REGISTER(AnticipationReelParticles);

void AnticipationReelParticles::Describe(Description<AnticipationReelParticles>& d) {
  d.Base<AnticipationEffect>()
      .Field("particleReels", &AnticipationReelParticles::particleReels)
      .Field("playInSequence", &AnticipationReelParticles::playInSequence)
      .Field("anticipationSound", &AnticipationReelParticles::anticipationSound)
      .Field("anticipationSoundFadeTimeIfPresent", &AnticipationReelParticles::anticipationSoundFadeTimeIfPresent);
}

void AnticipationReelParticles::WakeStep() {
  AwaitedReelEffect::WakeStep();
  reelContainer->ReelBounced += {this, [this](int reelIndex) { lights.erase(reelIndex); }};
  reelContainer->AllReelsStopped += {this, &AnticipationReelParticles::AllReelsStoppedHandler};
  // A scene that is hidden cuts the fade off, and must not leave the sound behind.
  AfterDisableEvent += {this, &AnticipationReelParticles::StopAnticipationAudio};
  if (particleReels.empty()) {
    std::ranges::copy(reelContainer->Owner().FindAllInChildren<ParticleReel>(), std::back_inserter(particleReels));
  }
}

void AnticipationReelParticles::Anticipate(const AnticipationStatus& status) {
  for (const int reelIndex : status.eligibleReelsSpinning) {
    if (!playInSequence || reelIndex == reelAnticipating) ShowParticles(reelIndex);
  }
  // This stops a running fade as well, so that no old ramp is at work when the new playback
  // starts.
  StopAnticipationAudio();
  playback = anticipationSound.Play();
}

void AnticipationReelParticles::ReelSlammed(int) {
  // Needed here because `AnticipationCleared` gives up the lights only.
  StopAnticipationAudio();
  AnticipationCleared();
}

void AnticipationReelParticles::StopAnticipationAudio() {
  fade.Stop();
  playback.Stop();
}

void AnticipationReelParticles::ShowParticles(int reelIndex) {
  for (const Ref<ParticleReel>& reel : particleReels) {
    if (reel->ReelIndex() == reelIndex) lights[reelIndex] = reel->ShowParticles();
  }
}

void AnticipationReelParticles::AllReelsStoppedHandler() {
  EndAnticipation();
  if (anticipationSoundFadeTimeIfPresent <= 0) return StopAnticipationAudio();
  // A fade that is under way is left to finish rather than begun again.
  if (playback.IsPlaying() && !fade.IsRunning()) {
    Run(fade, RampVolume(playback, 0, anticipationSoundFadeTimeIfPresent));
  }
}

}  // namespace Pelzo::Games
