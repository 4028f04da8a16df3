#include "titles/velmora/PartyMultipliersObjectEnable.h"

namespace Pelzo::Games {

namespace {

void ShowPairing(const PartyMultipliersObjectEnable::MultiplierPairing& pairing, bool on) {
  for (const auto& object : pairing.multiplierObjects) {
    if (object) object->SetActive(on);
  }
}

}  // namespace

PELZO_REGISTER(PartyMultipliersObjectEnable);

void PartyMultipliersObjectEnable::MultiplierPairing::Describe(Description<MultiplierPairing>& d) {
  d.Field("multiplier", &MultiplierPairing::multiplier, Required)
      .Field("multiplierObjects", &MultiplierPairing::multiplierObjects);
}

void PartyMultipliersObjectEnable::Describe(Description<PartyMultipliersObjectEnable>& d) {
  d.Field("multiplierList", &PartyMultipliersObjectEnable::multiplierList);
}

void PartyMultipliersObjectEnable::Interrupt() {
  for (const MultiplierPairing& pairing : multiplierList) ShowPairing(pairing, false);
  const auto current = std::ranges::find(multiplierList, currentMultiplier, &MultiplierPairing::multiplier);
  if (currentMultiplier > 1 && current != multiplierList.end()) ShowPairing(*current, true);
}

void PartyMultipliersObjectEnable::DisableStep() {
  currentMultiplier = 0;
  Interrupt();
}

}  // namespace Pelzo::Games
