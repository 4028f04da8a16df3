#pragma once

#include "engine/flow/data/GenericDataForwarder.h"

namespace Pelzo::Games {

/// Reads the wedges from the wheel's part of the machine's info, and the pointers and mayhem from each spin.
class PindleWheelBonusData : public GenericDataForwarderBase {
 public:
  static constexpr auto WHEEL_POINTERS = "WheelPointers";
  /// A text for each wedge: a number of total bets, or the level of a jackpot.
  static constexpr auto WHEEL_VALUES = "WheelValues";
  static constexpr auto MAYHEM_TRIGGERED = "MayhemTriggered";

  PindleWheelBonusData();
  void ForwardData(const INetworkData& spin) override;
};

}  // namespace Pelzo::Games
