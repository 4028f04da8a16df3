#include "cabinet/dash/SpinResultReader.h"

namespace Pelzo {

SpinResult ReadSpinResult(const INetworkData& spin, SpinResult last) {
  spin.Read("SpinResult.Winnings.Total", last.SpinWinnings);
  spin.Read("PresentationEffects.WinThreshold", last.WinThreshold);
  return last;
}

int ReadRoundThreshold(const INetworkData& spin) {
  return spin.Int("PresentationEffects.RoundWinThreshold", ReadSpinResult(spin).WinThreshold);
}

}  // namespace Pelzo
