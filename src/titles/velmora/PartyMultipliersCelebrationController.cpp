#include "titles/velmora/PartyMultipliersCelebrationController.h"

#include "bonuses/shared/WinQueries.h"
#include "engine/flow/contract/GameLoadUtility.h"
#include "integration/ICabinetManager.h"

namespace Pelzo::Games {

PELZO_REGISTER(PartyMultipliersCelebrationController);

void PartyMultipliersCelebrationController::Describe(Description<PartyMultipliersCelebrationController>& d) {
  using Self = PartyMultipliersCelebrationController;
  d.Field("celebrationIntroComponent", &Self::celebrationIntroComponent)
      .Field("celebrationLoopComponent", &Self::celebrationLoopComponent)
      .Field("celebrationOutroComponent", &Self::celebrationOutroComponent)
      .Field("whenEnabledComponent", &Self::whenEnabledComponent)
      .Field("winsForwarder", &Self::winsForwarder, Required)
      .Field("reelContainer", &Self::reelContainer, Required)
      .Field("freeGamesParametersForwarder", &Self::freeGamesParametersForwarder, Required);
}

void PartyMultipliersCelebrationController::WakeStep() {
  using Self = PartyMultipliersCelebrationController;
  winsForwarder->ForwardWins += {this, &Self::WinsForwarder_ForwardWins};
  reelContainer->AllReelsStarted += {this, [this] { StopCelebration(false); }};
  Instance<ICabinetManager>().WinRollupCompleteEvent += {this, [this] { rollingUp = false; }};
  freeGamesParametersForwarder->DataReceived += {this, &Self::FreeGamesParametersRecieved};
}

void PartyMultipliersCelebrationController::DisableStep() {
  celebration.Stop();
  celebrationPlaying = false;
  celebrationIntroComponent.Interrupt(false);
  celebrationLoopComponent.Interrupt(false);
  celebrationOutroComponent.Interrupt(false);
}

void PartyMultipliersCelebrationController::WinsForwarder_ForwardWins(const WinList& wins) {
  shouldPlayCelebration = AnyAward(wins);
  rollingUp |= shouldPlayCelebration;
}

void PartyMultipliersCelebrationController::FreeGamesParametersRecieved(const IFreeGamesParameters& run) {
  gamesRemain = run.FreeGamesRemaining > 0;
  // The spin that triggers the games, and the last of an earlier visit, are not this scene's to steer.
  if (!IsActiveAndEnabled() || !GameLoadUtility::GameLoaded()) return;
  UpdateAutoPlay(*gamesRemain && run.AdditionalFreeGamesAwarded == 0);
}

void PartyMultipliersCelebrationController::PlayCelebration() {
  if (!shouldPlayCelebration || !IsActiveAndEnabled() || std::exchange(celebrationPlaying, true)) return;
  UpdateAutoPlay(false);
  Run(celebration, Celebrate());
}

Routine PartyMultipliersCelebrationController::Celebrate() {
  Play(celebrationIntroComponent);
  while (stepPlaying) co_await NextFrame();
  do {
    Play(celebrationLoopComponent);
    co_await Until([this] { return !stepPlaying; });
  } while (rollingUp);
  StopCelebration(true);
}

void PartyMultipliersCelebrationController::Play(const DelayObject& step) {
  stepPlaying = true;
  step.Perform({this, [this] { stepPlaying = false; }});
}

void PartyMultipliersCelebrationController::StopCelebration(bool updateAutoPlay) {
  if (!std::exchange(celebrationPlaying, false)) return;
  celebration.Stop();
  rollingUp = false;
  celebrationLoopComponent.Interrupt(false);
  celebrationOutroComponent.Perform();
  if (updateAutoPlay && gamesRemain) UpdateAutoPlay(*gamesRemain);
}

void PartyMultipliersCelebrationController::UpdateAutoPlay(bool newValue) const {
  auto& cabinet = Instance<ICabinetManager>();
  if (cabinet.GetCurrentDashConfiguration().AutoPlayEnabled != newValue) cabinet.SetGameControlledAutoPlay(newValue);
}

}  // namespace Pelzo::Games
