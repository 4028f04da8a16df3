#include "titles/velmora/PartyMultipliersObjectEnable.h"

namespace Pelzo::Games {

PELZO_REGISTER(PartyMultipliersObjectEnable);

void PartyMultipliersObjectEnable::MultiplierPairing::Describe(Description<MultiplierPairing>& d) {
  d.Field("multiplier", &MultiplierPairing::multiplier, Required)
      .Field("multiplierObjects", &MultiplierPairing::multiplierObjects);
}

void PartyMultipliersObjectEnable::Describe(Description<PartyMultipliersObjectEnable>& d) {
  d.Field("multiplierList", &PartyMultipliersObjectEnable::multiplierList);
}

void PartyMultipliersObjectEnable::Interrupt() {
  for (const MultiplierPairing& pairing : multiplierList) SetActive(pairing.multiplierObjects, false);
  const auto current = std::ranges::find(multiplierList, currentMultiplier, &MultiplierPairing::multiplier);
  if (currentMultiplier > 1 && current != multiplierList.end()) SetActive(current->multiplierObjects, true);
}

void PartyMultipliersObjectEnable::DisableStep() {
  currentMultiplier = 0;
  Interrupt();
}

}  // namespace Pelzo::Games
