/*
 * Ties a meter to the manager under an identifier made from its game, progressive, trigger and bet
 * stop. `Register` keeps that identifier and `DisableStep` hands back the same one, so the fields
 * may change in between. `AdoptLoadedGame` has to run before `Register`, which reads `gameName`.
 */
#include "progressives/meters/ProgressiveMeterBase.h"

#include "integration/IGameLayer.h"
#include "progressives/control/ProgressiveManager.h"

namespace Pelzo {

void ProgressiveMeterBase::Describe(Description<ProgressiveMeterBase>& d) {
  d.Field("gameName", &ProgressiveMeterBase::gameName)
      .Field("progressiveName", &ProgressiveMeterBase::progressiveName)
      .Field("triggerType", &ProgressiveMeterBase::triggerType)
      .Field("betLevel", &ProgressiveMeterBase::betLevel)
      .Field("betStop", &ProgressiveMeterBase::betStop);
}

void ProgressiveMeterBase::DisableStep() {
  // Cleared even when there is no manager, so that a later `Register` is not skipped.
  const std::optional<int> identifier = std::exchange(registeredAs, std::nullopt);
  IProgressiveManager* manager = ProgressiveManager::Existing();
  if (!identifier || !manager) return;
  manager->UnregisterProgressiveMeter(*identifier, *this);
  manager->UnregisterProgressiveAvailabilityListener(*identifier, *this);
}

int ProgressiveMeterBase::FetchProgressiveIdentifier() const {
  return GetProgressiveIdentifier(gameName, progressiveName, triggerType, BetStopOf(betLevel, betStop));
}

void ProgressiveMeterBase::Register() {
  if (registeredAs) return;
  // Set before the calls below, so that a `Register` made from inside them returns at once.
  const int identifier = registeredAs.emplace(FetchProgressiveIdentifier());
  ProgressiveManager::Instance().RegisterProgressiveMeter(identifier, *this);
  ProgressiveManager::Instance().RegisterProgressiveAvailabilityListener(identifier, *this);
}

void ProgressiveMeterBase::AdoptLoadedGame() {
  if (const IGameLayer* layer = Existing<IGameLayer>()) gameName = layer->LastLoadedGameName();
}

}  // namespace Pelzo
