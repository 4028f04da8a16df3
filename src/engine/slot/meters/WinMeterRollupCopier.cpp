#include "engine/slot/meters/WinMeterRollupCopier.h"

#include "integration/ICabinetManager.h"

namespace Pelzo::Games {

PELZO_REGISTER(WinMeterRollupCopier);

void WinMeterRollupCopier::Describe(Description<WinMeterRollupCopier>& d) {
  d.Field("rollupMeters", &WinMeterRollupCopier::rollupMeters);
}

void WinMeterRollupCopier::EnableStep() {
  whileEnabled.Add(Instance<ICabinetManager>().WinRollupStartedEvent,
                   {this, [this](float duration) { currentRollupDuration = duration; }});
  whileEnabled.Add(Instance<ICabinetManager>().WinRollupCompleteEvent, {this, [this](bool interrupted) {
                                                                          if (interrupted && IsRunning())
                                                                            FinishAtEndState();
                                                                        }});
}

void WinMeterRollupCopier::Perform() {
  for (const auto& meter : rollupMeters) {
    if (currentRollupDuration > 0 && currentRollupDuration < meter->RollupTime()) {
      meter->RollupToChangedValue(currentRollupDuration);
    } else {
      currentRollupDuration = meter->RollupToChangedValue();
    }
  }
  if (currentRollupDuration <= 0) return FinishAtEndState();
  FinishAtEndStateAfter(Pause(currentRollupDuration));
}

void WinMeterRollupCopier::PassInterruptOn(bool callDelayFinished) {
  for (const auto& meter : rollupMeters) {
    if (meter) meter->InterruptReset(callDelayFinished);
  }
}

}  // namespace Pelzo::Games
