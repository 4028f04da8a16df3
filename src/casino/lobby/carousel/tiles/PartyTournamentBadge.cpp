/*
 * Shows a badge in its locked or unlocked look until the server's clock reaches the given time.
 * FrameStep passes the stored time in again, so the badge goes off without a further call from its
 * tile.
 */
#include "casino/lobby/carousel/tiles/PartyTournamentBadge.h"

#include "model/ServerClock.h"

namespace Pelzo::Casino {

PELZO_REGISTER(PartyTournamentBadge);

void PartyTournamentBadge::Describe(Description<PartyTournamentBadge>& d) {
  d.Field("lockedState", &PartyTournamentBadge::lockedState)
      .Field("unlockedState", &PartyTournamentBadge::unlockedState);
}

void PartyTournamentBadge::SetLockedState(bool locked) {
  SetActive(lockedState, locked);
  SetActive(unlockedState, !locked);
}

void PartyTournamentBadge::SetExpirationTime(std::optional<std::int64_t> time) {
  expirationTime = time;
  Owner().SetActive(time && ServerClock::Instance().Now() < *time);
}

}  // namespace Pelzo::Casino
