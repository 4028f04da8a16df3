/*
 * Picks the wheel's parameters out of a server response, preferring a new spin's result to the
 * last spin's, and yields nothing if the component is inactive without leave to operate so.
 */
#include "bonuses/wheels/WheelBonusParametersForwarder.h"

namespace Pelzo::Games {

PELZO_REGISTER(WheelBonusParametersForwarder);
PELZO_REGISTER(WheelBonusCoinWithholder);

void WheelBonusParametersForwarder::Describe(Description<WheelBonusParametersForwarder>& d) {
  d.Field("operateIfInactive", &WheelBonusParametersForwarder::operateIfInactive);
}

std::optional<IWheelBonusParameters> WheelBonusParametersForwarder::ExtractData(const INetworkData& node) {
  if (!operateIfInactive && !IsActiveAndEnabled()) return std::nullopt;
  INetworkData wheel = node.At("SpinResult.WheelBonusParameters");
  if (!wheel) wheel = node.At("lastSpin.WheelBonusParameters");
  // Returning nothing keeps a response without a wheel from passing as default parameters, whose
  // stop of 0 is a real wedge.
  if (!wheel) return std::nullopt;

  IWheelBonusParameters parameters;
  wheel.Read("WedgeStops", parameters.WheelStopIndex);
  wheel.Read("WedgeBaseValue", parameters.WedgeBaseValue);
  wheel.Read("BetMultiplier", parameters.BetMultiplier);
  wheel.Read("TotalWheelBonusWin", parameters.TotalBonusWin);
  wheel.Read("TotalBaseGameWin", parameters.TotalBaseGameWin);
  wheel.Read("TotalBet", parameters.TotalBet);
  return parameters;
}

}  // namespace Pelzo::Games
