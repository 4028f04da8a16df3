#pragma once

#include "integration/ICabinetManager.h"
#include "runtime/Runtime.h"

namespace Pelzo::Games {

/// Shows an amount on the dash's win meter, rolled up from 0 or at once. An amount of 0 clears it.
inline void SetWinMeter(bool rollup, std::int64_t value) {
  auto& cabinet = Instance<ICabinetManager>();
  if (value == 0) return cabinet.ClearWinMeter();
  cabinet.SetSpinResult({.TotalWinnings = value, .SpinWinnings = value, .FreePlay = true, .WinThreshold = 1});
  cabinet.SetRollupEnabled(rollup);
  cabinet.PlayWinRollupAnimation();
  if (!rollup) cabinet.SlamRollup();
}

}  // namespace Pelzo::Games
