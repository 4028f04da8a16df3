/*
 * Keeps two multipliers, the one last received and the one for the coming game, and passes them to
 * the display elements. The forwarder reports the multiplier ahead of the parameters, so
 * currentMultiplier is up to date when the next one is worked out from it.
 */
#include "bonuses/freegames/MultiplierController.h"

namespace Pelzo::Games {

PELZO_REGISTER(MultiplierController);

void MultiplierController::Describe(Description<MultiplierController>& d) {
  using Self = MultiplierController;
  d.Field("multiplierForwarder", &Self::multiplierForwarder, Required)
      .Field("multiplierSequence", &Self::multiplierSequence)
      .Field("multiplierDisplayObjects", &Self::multiplierDisplayObjects)
      .Field("updateDisplayElementsOnMultiplierReceived", &Self::updateDisplayElementsOnMultiplierReceived);
}

void MultiplierController::WakeStep() {
  multiplierForwarder->MultiplierRecieved += {this, &MultiplierController::MultiplierRecieved};
  multiplierForwarder->DataReceived += {this, &MultiplierController::FreeGamesParametersRecieved};
}

void MultiplierController::MultiplierRecieved(int multiplier) {
  currentMultiplier = multiplier;
  if (updateDisplayElementsOnMultiplierReceived) UpdateDisplayElements(multiplier);
}

void MultiplierController::FreeGamesParametersRecieved(const IFreeGamesParameters& run) {
  // The games used are the index of the coming game. With a sequence of 2, 3, 5, one game used
  // gives 3; three used are past the end and give currentMultiplier.
  const bool listed = run.FreeGamesUsed < std::ssize(multiplierSequence);
  nextMultiplier = listed ? multiplierSequence[run.FreeGamesUsed] : currentMultiplier;
}

void MultiplierController::UpdateDisplayElements(int multiplier) const {
  for (const auto& element : multiplierDisplayObjects) {
    if (element) element->SetMultiplier(multiplier);
  }
}

}  // namespace Pelzo::Games
