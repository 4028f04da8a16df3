/*
 * Runs a screen through its intro, an optional idle step and its outro, each started when the one
 * before is over. The field playing holds the step under way, so an interrupt knows which one to
 * cut. During the idle step a press and a timer compete, and both lead to StartFreeGames.
 */
#include "bonuses/freegames/IntroScreenController.h"

namespace Pelzo::Games {

PELZO_REGISTER(IntroScreenController);

void IntroScreenController::Describe(Description<IntroScreenController>& d) {
  using Self = IntroScreenController;
  d.Field("objectsToDisable", &Self::objectsToDisable)
      .Field("introComponent", &Self::introComponent)
      .Field("idleComponent", &Self::idleComponent)
      .Field("outroComponent", &Self::outroComponent)
      .Field("initiatedGamesText", &Self::initiatedGamesText)
      .Field("pressToStartController", &Self::pressToStartController)
      .Field("freeGamesParametersForwarder", &Self::freeGamesParametersForwarder, Required);
}

void IntroScreenController::PlayIntro() {
  // Only the idle step needs pressToStartController, so content that sets the one must set the
  // other.
  if (idleComponent) pressToStartController->RequestSpinButton(true);
  SetActive(objectsToDisable, false);
  Write(initiatedGamesText, std::to_string(FreeGamesData().FreeGamesAwarded));
  (playing = introComponent).Perform(WhileThisRuns({this, &IntroScreenController::WaitForInput}));
}

void IntroScreenController::WaitForInput() {
  if (!idleComponent) return PlayOutro();
  (playing = idleComponent).Perform();
  whileWaiting.Add(pressToStartController->InputReceived, {this, &IntroScreenController::StartFreeGames});
  pressToStartController->Enable(true);
  autoStart = After(PressToStartController::AutoStartTime, {this, &IntroScreenController::StartFreeGames});
}

void IntroScreenController::StartFreeGames() {
  // Whichever of press and timer comes first ends the wait for the other, or the outro could start
  // twice.
  StopWaiting();
  idleComponent.Interrupt(false);
  PlayOutro();
}

void IntroScreenController::StopWaiting() {
  whileWaiting.Clear();
  autoStart.Stop();
  if (pressToStartController) pressToStartController->Enable(false);
}

void IntroScreenController::PlayOutro() {
  (playing = outroComponent).Perform(WhileThisRuns({this, [this] {
                                                      // Emptied before the step finishes, so a later
                                                      // interrupt finds nothing to cut.
                                                      playing = nullptr;
                                                      FinishAtEndState();
                                                    }}));
}

void IntroScreenController::Interrupt() {
  StopWaiting();
  // Empties playing before the cut. If it was empty already, only the wait and the button request
  // are withdrawn.
  if (const DelayObject cut = std::exchange(playing, nullptr)) {
    cut.Interrupt(false);
    // The screen's end state is gone, wherever it was cut.
    if (cut != outroComponent) outroComponent.Interrupt(false);
  }
  if (pressToStartController) pressToStartController->RequestSpinButton(false);
}

}  // namespace Pelzo::Games
