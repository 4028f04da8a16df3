#include "engine/slot/dash/DashDataUpdater.h"

#include "engine/flow/contract/GameLoadUtility.h"
#include "host/network/messages/ServerCommands.h"

namespace Pelzo::Games {

PELZO_REGISTER(DashDataUpdater);

void DashDataUpdater::AllDataForwarded(const std::string& command) {
  // The game has loaded only when the last of its scenes has had the machine's info, and this may not be the last.
  if (command == ServerCommands::GetMachineInfo) {
    return GameLoadUtility::RunAfterGameLoaded({this, &DashDataUpdater::GeneralSetup});
  }
  if (!IsLive()) return;
  currentSpin.TotalWinnings = CustomTotal(CURRENT_WIN_METER_VALUE);
  SetInstanceValues(false);
  Cabinet().AllDataReceived();
}

}  // namespace Pelzo::Games
