#pragma once

#include "bonuses/freegames/FreeGamesParametersForwarder.h"
#include "bonuses/shared/Labels.h"
#include "bonuses/shared/PressToStartController.h"
#include "engine/flow/contract/FlowStep.h"

namespace Pelzo::Games {

/// Announces the free games. With an idle step it then waits for the player, or for half a minute.
class IntroScreenController : public FlowStep {
 public:
  static void Describe(Description<IntroScreenController>& d);

 protected:
  void Perform() override { PlayIntro(); }
  void Interrupt() override;

  virtual void PlayIntro();
  virtual void PlayOutro();

  const IFreeGamesParameters& FreeGamesData() const { return freeGamesParametersForwarder->Latest(); }

  Ref<ITextSink> initiatedGamesText;

 private:
  void WaitForInput();
  void StartFreeGames();
  void StopWaiting();

  std::vector<Ref<Object>> objectsToDisable;
  DelayObject introComponent;
  DelayObject idleComponent;
  DelayObject outroComponent;
  Ref<PressToStartController> pressToStartController;
  Ref<FreeGamesParametersForwarder> freeGamesParametersForwarder;

  /// The one of the three steps that is under way.
  DelayObject playing;
  Subscriptions whileWaiting;
  RoutineHandle autoStart;
};

}  // namespace Pelzo::Games
