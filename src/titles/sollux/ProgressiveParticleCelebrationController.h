#pragma once

#include "engine/flow/audio/GameClip.h"
#include "engine/flow/forwarders/WinsForwarder.h"
#include "engine/slot/reels/IReelContainer.h"
#include "runtime/effects/ParticleSystem.h"

namespace Pelzo::Games {

/// Celebrates a jackpot that the reels have won, from their stop until the end of the roll-up.
class ProgressiveParticleCelebrationController : public Component {
 public:
  static void Describe(Description<ProgressiveParticleCelebrationController>& d);

 protected:
  void WakeStep() override;
  virtual void PlayCelebration();
  virtual void StopCelebration();

 private:
  void ProcessWins(const WinList& winList);
  void ReelContainer_AllReelsStopped();
  void Casino_RollupComplete();

  Ref<WinsForwarder> winsForwarder;
  std::vector<Ref<ParticleSystem>> systemsToPlay;
  Ref<IReelContainer> reelContainer;
  GameClip clipToPlay{*this};

  AudioPlayback playback;
  bool progressiveFound = false;
  bool celebrationPlaying = false;
};

}  // namespace Pelzo::Games
