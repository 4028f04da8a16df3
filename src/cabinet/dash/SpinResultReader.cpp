#include "cabinet/dash/SpinResultReader.h"

namespace Pelzo {

SpinResult ReadSpinResult(const INetworkData& spin, SpinResult last) {
  if (!spin["SpinResult"].IsNull()) last.SpinWinnings = spin.Long("SpinResult.Winnings.Total");
  if (!spin["PresentationEffects"].IsNull()) last.WinThreshold = spin.Int("PresentationEffects.WinThreshold");
  return last;
}

int ReadRoundThreshold(const INetworkData& spin) {
  return spin.Int("PresentationEffects.RoundWinThreshold", ReadSpinResult(spin).WinThreshold);
}

}  // namespace Pelzo
