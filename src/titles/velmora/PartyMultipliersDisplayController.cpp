#include "titles/velmora/PartyMultipliersDisplayController.h"

namespace Pelzo::Games {

PELZO_REGISTER(PartyMultipliersDisplayController);

void PartyMultipliersDisplayController::Describe(Description<PartyMultipliersDisplayController>& d) {
  using Self = PartyMultipliersDisplayController;
  d.Field("introDelayComponent", &Self::introDelayComponent)
      .Field("transitionDelayComponent", &Self::transitionDelayComponent)
      .Field("objectEnableComponent", &Self::objectEnableComponent);
}

void PartyMultipliersDisplayController::SetMultiplier(int multiplier) {
  const int previousMultiplier = std::exchange(currentMultiplier, multiplier);
  if (IsActiveAndEnabled()) previousMultiplier == 1 ? PlayIntro() : TransitionMultipliers();
}

void PartyMultipliersDisplayController::PlayIntro() {
  if (currentMultiplier == 1) return;
  objectEnableComponent.Perform();
  introDelayComponent.Perform();
}

void PartyMultipliersDisplayController::DisableStep() {
  introDelayComponent.Interrupt(false);
  transitionDelayComponent.Interrupt(false);
  currentMultiplier = 0;
}

}  // namespace Pelzo::Games
