#include "engine/slot/dash/ProgressiveDashDataUpdater.h"

namespace Pelzo::Games {
namespace {

std::optional<int> TriggeredLevel(const ForwarderData& data) {
  for (const int level : {1, 2, 3}) {
    if (data.ValueOr(fmt::format("Trigger_P{}", level), false)) return level;
  }
  return std::nullopt;
}

}  // namespace

PELZO_REGISTER(ProgressiveDashDataUpdater);

void ProgressiveDashDataUpdater::Describe(Description<ProgressiveDashDataUpdater>& d) {
  d.Base<LegacyBonusCompleteDashDataUpdater>().Field("dataForwarder", &ProgressiveDashDataUpdater::dataForwarder,
                                                     Required);
}

void ProgressiveDashDataUpdater::WakeStep() {
  LegacyBonusCompleteDashDataUpdater::WakeStep();
  dataForwarder->onDataReceived += {this, &ProgressiveDashDataUpdater::CurrentWinMeterValue_onDataReceived};
}

void ProgressiveDashDataUpdater::CurrentWinMeterValue_onDataReceived(const ForwarderData& data) {
  if (!IsLive()) return;
  if (const std::optional<int> level = TriggeredLevel(data)) {
    currentSpin.SpinWinnings = data.Coins(fmt::format("Amount_P{}", *level)).value_or(currentSpin.SpinWinnings);
  } else if (bonusTriggered) {
    Cabinet().SetRollupEnabled(false);
  }
  normalDataUpdated = true;
  LegacyBonusCompleteDashDataUpdater::CurrentWinMeterValue_onDataReceived(data);
}

}  // namespace Pelzo::Games
