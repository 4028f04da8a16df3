/*
 * Prepares the retrigger screen whenever parameters arrive, before the step is performed. Both
 * texts are written and the screen is chosen then, so performing only has to play
 * currentScreenDelay.
 */
#include "bonuses/freegames/RetriggerScreenController.h"

namespace Pelzo::Games {

PELZO_REGISTER(RetriggerScreenController);

void RetriggerScreenController::Describe(Description<RetriggerScreenController>& d) {
  using Self = RetriggerScreenController;
  d.Field("standardRetriggerScreenComponent", &Self::standardRetriggerScreenComponent)
      .Field("limitRetriggerScreenComponent", &Self::limitRetriggerScreenComponent)
      .Field("numGamesRetriggeredText", &Self::numGamesRetriggeredText)
      .Field("maxFreeGamesText", &Self::maxFreeGamesText)
      .Field("freeGamesParametersForwarder", &Self::freeGamesParametersForwarder, Required);
}

void RetriggerScreenController::WakeStep() {
  freeGamesParametersForwarder->DataReceived += {this, &RetriggerScreenController::FreeGamesParametersRecieved};
}

void RetriggerScreenController::FreeGamesParametersRecieved(const IFreeGamesParameters& run) {
  Write(numGamesRetriggeredText, std::to_string(run.AdditionalFreeGamesAwarded));
  Write(maxFreeGamesText, std::to_string(run.MaxFreeGames));
  // With a limit of 50, 50 games awarded choose the limit screen and 45 the standard one. A limit
  // of 0 is unknown and never counts as reached, and without a limit screen the standard one
  // serves.
  const bool atLimit =
      limitRetriggerScreenComponent && run.MaxFreeGames > 0 && run.FreeGamesAwarded >= run.MaxFreeGames;
  currentScreenDelay = atLimit ? limitRetriggerScreenComponent : standardRetriggerScreenComponent;
}

}  // namespace Pelzo::Games
