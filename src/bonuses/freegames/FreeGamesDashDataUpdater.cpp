#include "bonuses/freegames/FreeGamesDashDataUpdater.h"

#include "engine/flow/forwarders/WinMatch.h"

namespace Pelzo::Games {

PELZO_REGISTER(FreeGamesDashDataUpdater);

void FreeGamesDashDataUpdater::Describe(Description<FreeGamesDashDataUpdater>& d) {
  d.Base<LegacyDashDataUpdater>()
      .Field("winsForwarder", &FreeGamesDashDataUpdater::winsForwarder, Required)
      .Field("retriggerWinNames", &FreeGamesDashDataUpdater::retriggerWinNames);
}

void FreeGamesDashDataUpdater::WakeStep() {
  LegacyDashDataUpdater::WakeStep();
  winsForwarder->ForwardWins += {this, &FreeGamesDashDataUpdater::WinsForwarder_ForwardWins};
}

void FreeGamesDashDataUpdater::WinsForwarder_ForwardWins(const WinList& wins) {
  // The retrigger of a last spin is not presented again, so nothing would lift the hold.
  if (!IsLive() || !FindWinNamed(wins, retriggerWinNames)) return;
  Cabinet().SetGameControlledAutoPlay(false);
  Cabinet().SetRollupEnabled(false);
}

}  // namespace Pelzo::Games
