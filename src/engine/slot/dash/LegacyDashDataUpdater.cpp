#include "engine/slot/dash/LegacyDashDataUpdater.h"

#include "engine/flow/contract/GameLoadUtility.h"

namespace Pelzo::Games {

PELZO_REGISTER(LegacyDashDataUpdater);

void LegacyDashDataUpdater::WakeStep() {
  if (const GenericDataOrganizer* total = CustomData(CURRENT_WIN_METER_VALUE)) {
    total->customData->onDataReceived += {this, &LegacyDashDataUpdater::CurrentWinMeterValue_onDataReceived};
  }
}

void LegacyDashDataUpdater::EnableStep() {
  GameLoadUtility::RunAfterGameLoaded(whileEnabled, {this, &LegacyDashDataUpdater::SetInstanceValuesWhenEnabled});
}

void LegacyDashDataUpdater::ForwardData(const INetworkData& spin) {
  if (!IsLive() || !spin) return;
  DashDataUpdaterBase::ForwardData(spin);
  if (!CustomData(CURRENT_WIN_METER_VALUE)) {
    currentSpin.TotalWinnings = 0;
    currentWinMeterValueUpdated = true;
  }
  SetInstanceValues(false);
  normalDataUpdated = true;
  TryUpdateData();
}

void LegacyDashDataUpdater::CurrentWinMeterValue_onDataReceived(const ForwarderData&) {
  if (!IsLive()) return;
  if (CustomData(CURRENT_WIN_METER_VALUE)) currentSpin.TotalWinnings = CustomTotal(CURRENT_WIN_METER_VALUE);
  Cabinet().SetSpinResult(currentSpin);
  currentWinMeterValueUpdated = true;
  TryUpdateData();
}

bool LegacyDashDataUpdater::TryUpdateData() {
  if (!normalDataUpdated || !currentWinMeterValueUpdated) return false;
  normalDataUpdated = currentWinMeterValueUpdated = false;
  Cabinet().AllDataReceived();
  return true;
}

}  // namespace Pelzo::Games
