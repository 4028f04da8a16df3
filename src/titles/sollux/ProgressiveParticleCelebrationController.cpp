#include "titles/sollux/ProgressiveParticleCelebrationController.h"

#include "bonuses/shared/WinQueries.h"
#include "integration/ICabinetManager.h"

namespace Pelzo::Games {

PELZO_REGISTER(ProgressiveParticleCelebrationController);

void ProgressiveParticleCelebrationController::Describe(Description<ProgressiveParticleCelebrationController>& d) {
  using Controller = ProgressiveParticleCelebrationController;
  d.Field("winsForwarder", &Controller::winsForwarder, Required)
      .Field("systemsToPlay", &Controller::systemsToPlay)
      .Field("reelContainer", &Controller::reelContainer, Required)
      .Field("clipToPlay", &Controller::clipToPlay);
}

void ProgressiveParticleCelebrationController::WakeStep() {
  using Controller = ProgressiveParticleCelebrationController;
  winsForwarder->ForwardWins += {this, &Controller::ProcessWins};
  // The last spin's wins are forwarded as a game loads, and a refused spin has none: neither leaves a jackpot behind.
  reelContainer->SpinPrepared += {this, [this] { progressiveFound = false; }};
  reelContainer->AllReelsStopped += {this, &Controller::ReelContainer_AllReelsStopped};
  Instance<ICabinetManager>().WinRollupCompleteEvent += {this, [this](bool) { Casino_RollupComplete(); }};
}

void ProgressiveParticleCelebrationController::PlayCelebration() {
  playback = clipToPlay.Play();
  for (const Ref<ParticleSystem>& system : systemsToPlay) {
    system->Owner().SetActive(true);
    system->Play();
  }
}

void ProgressiveParticleCelebrationController::StopCelebration() {
  playback.Stop();
  for (const Ref<ParticleSystem>& system : systemsToPlay) system->Stop();
}

void ProgressiveParticleCelebrationController::ProcessWins(const WinList& winList) {
  progressiveFound = AnyProgressive(winList);
}

void ProgressiveParticleCelebrationController::ReelContainer_AllReelsStopped() {
  if (progressiveFound && !std::exchange(celebrationPlaying, true)) PlayCelebration();
}

void ProgressiveParticleCelebrationController::Casino_RollupComplete() {
  if (std::exchange(celebrationPlaying, false)) StopCelebration();
}

}  // namespace Pelzo::Games
