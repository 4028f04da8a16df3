#pragma once

#include <map>

#include "engine/flow/audio/GameClip.h"
#include "engine/slot/anticipation/AnticipationEffect.h"
#include "engine/slot/anticipation/ParticleReel.h"

namespace Pelzo::Games {

/// Lights up the reels that may still bring a hit, with a sound that begins anew with each reel that lands.
class AnticipationReelParticles : public AwaitedReelEffect {
 public:
  static void Describe(Description<AnticipationReelParticles>& d);

 protected:
  void WakeStep() override;
  void Anticipate(const AnticipationStatus& status) override;
  void EndAnticipation() override { lights.clear(); }
  void ReelSlammed(int reelIndex) override;

  virtual void StopAnticipationAudio();

 private:
  void ShowParticles(int reelIndex);
  void AllReelsStoppedHandler();

  /// Left out, it is those of the set's reels that have particles.
  std::vector<Ref<ParticleReel>> particleReels;
  /// Only the reel that is awaited next.
  bool playInSequence = false;
  GameClip anticipationSound{*this};
  /// Volume a second, once all reels have stopped. At 0 the sound is cut off.
  float anticipationSoundFadeTimeIfPresent = 0;

  /// By reel. Another effect may light the same one.
  std::map<int, SharedHold::Share> lights;
  AudioPlayback playback;
  RoutineHandle fade;
};

}  // namespace Pelzo::Games
