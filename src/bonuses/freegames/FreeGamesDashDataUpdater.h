#pragma once

#include "engine/flow/forwarders/WinsForwarder.h"
#include "engine/slot/dash/LegacyDashDataUpdater.h"

namespace Pelzo::Games {

/// Holds auto-play and the roll-up back when a retrigger comes. The scene's flows must switch both on again.
class FreeGamesDashDataUpdater : public LegacyDashDataUpdater {
 public:
  static void Describe(Description<FreeGamesDashDataUpdater>& d);

 protected:
  void WakeStep() override;
  virtual void WinsForwarder_ForwardWins(const WinList& wins);

 private:
  Ref<WinsForwarder> winsForwarder;
  std::vector<std::string> retriggerWinNames;
};

}  // namespace Pelzo::Games
