/*
 * Keeps the latest word on whether one jackpot can be won and tells its listeners of changes.
 * While enabled, it is registered with the progressive manager, which answers through
 * SetAvailability. The first bet is followed apart from that, from waking on, and raises the same
 * event even when nothing has changed.
 */
#include "bonuses/badges/BigActionJackpotAvailability.h"

#include "bonuses/badges/BigActionJackpotManager.h"
#include "integration/ICabinetManager.h"
#include "integration/IProgressiveManager.h"

namespace Pelzo::Games {

PELZO_REGISTER(BigActionJackpotAvailability);

void BigActionJackpotAvailability::Describe(Description<BigActionJackpotAvailability>& d) {
  using Self = BigActionJackpotAvailability;
  d.Field("progressiveName", &Self::progressiveName)
      .Field("triggerType", &Self::triggerType)
      .Field("betLevel", &Self::betLevel)
      .Field("betStop", &Self::betStop);
}

void BigActionJackpotAvailability::SetAvailability(bool nowAvailable) {
  // The new value is stored before the event goes out, so listeners that ask Available get it.
  // Being told true twice raises one event.
  if (std::exchange(available, nowAvailable) != nowAvailable) AvailabilityUpdatedEvent();
}

void BigActionJackpotAvailability::WakeStep() {
  untilFirstBet.Add(Instance<ICabinetManager>().BetIndexChangedEvent,
                    {this, &BigActionJackpotAvailability::OnFirstBet});
}

void BigActionJackpotAvailability::OnFirstBet() {
  // Only the first change of the bet counts, so the subscription ends with it.
  untilFirstBet.Clear();
  AvailabilityUpdatedEvent();
}

void BigActionJackpotAvailability::EnableStep() {
  if (const auto* manager = BigActionJackpotManager::Of(*this)) {
    progressiveIdentifier =
        GetProgressiveIdentifier(manager->GameName(), progressiveName, triggerType, BetStopOf(betLevel, betStop));
  }
  // DisableStep unregisters with the same identifier, so it must not change in between.
  Instance<IProgressiveManager>().RegisterProgressiveAvailabilityListener(progressiveIdentifier, *this);
}

void BigActionJackpotAvailability::DisableStep() {
  // As the scene is torn down the manager may have gone already, and then there is nothing to
  // unregister from.
  auto* jackpots = Existing<IProgressiveManager>();
  if (jackpots) jackpots->UnregisterProgressiveAvailabilityListener(progressiveIdentifier, *this);
}

}  // namespace Pelzo::Games
