#pragma once

#include "engine/slot/dash/DashDataUpdaterBase.h"

namespace Pelzo::Games {

/// Hands the result over as soon as it gets the spin, so a scene's controller can feed it. If the round's total comes
/// from another forwarder, the cabinet hears that all data is there when both have come, in either order.
class LegacyDashDataUpdater : public DashDataUpdaterBase {
 public:
  void ForwardData(const INetworkData& spin) override;

 protected:
  void WakeStep() override;
  void EnableStep() override;
  virtual void SetInstanceValuesWhenEnabled() { SetInstanceValues(true); }
  virtual void CurrentWinMeterValue_onDataReceived(const ForwarderData& data);
  /// Says whether both had come.
  virtual bool TryUpdateData();

  bool normalDataUpdated = false;
  bool currentWinMeterValueUpdated = false;
};

}  // namespace Pelzo::Games
