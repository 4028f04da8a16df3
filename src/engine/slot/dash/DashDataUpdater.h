#pragma once

#include "engine/slot/dash/DashDataUpdaterBase.h"

namespace Pelzo::Games {

/// Hands the result over when all forwarders have had the reply. A `DataForwardingManager` must list it both as a
/// forwarder of the spin and as a listener.
class DashDataUpdater : public DashDataUpdaterBase, public IAllDataForwardedListener {
 public:
  void AllDataForwarded(const std::string& command) override;

 protected:
  virtual void GeneralSetup() { SetInstanceValues(true); }
};

}  // namespace Pelzo::Games
