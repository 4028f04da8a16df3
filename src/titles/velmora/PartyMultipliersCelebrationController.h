#pragma once

#include "bonuses/freegames/FreeGamesParametersForwarder.h"
#include "engine/flow/contract/DelayObject.h"
#include "engine/flow/forwarders/WinsForwarder.h"
#include "engine/slot/reels/IReelContainer.h"

namespace Pelzo::Games {

/// Celebrates a free game's win: an intro, a loop for as long as the win rolls up, and an outro. The next game waits.
class PartyMultipliersCelebrationController : public Component {
 public:
  static void Describe(Description<PartyMultipliersCelebrationController>& d);

  /// Only after a spin that paid, and unless it plays already.
  void PlayCelebration();
  void StopCelebration(bool updateAutoPlay);
  void UpdateAutoPlay(bool newValue) const;

 protected:
  void WakeStep() override;
  void EnableStep() override { whenEnabledComponent.Perform(); }
  void DisableStep() override;

 private:
  void WinsForwarder_ForwardWins(const WinList& wins);
  void FreeGamesParametersRecieved(const IFreeGamesParameters& run);
  Routine Celebrate();
  void Play(const DelayObject& step);

  DelayObject celebrationIntroComponent;
  DelayObject celebrationLoopComponent;
  DelayObject celebrationOutroComponent;
  DelayObject whenEnabledComponent;
  Ref<WinsForwarder> winsForwarder;
  Ref<IReelContainer> reelContainer;
  Ref<FreeGamesParametersForwarder> freeGamesParametersForwarder;

  /// None until the server has told.
  std::optional<bool> gamesRemain;
  RoutineHandle celebration;
  bool stepPlaying = false;
  bool celebrationPlaying = false;
  bool rollingUp = false;
  bool shouldPlayCelebration = false;
};

}  // namespace Pelzo::Games
