#pragma once

#include "engine/flow/data/IDataForwarder.h"
#include "host/network/messages/IDataUpdate.h"

namespace Pelzo::Games {

/// The simple feeder: hands a scene's part of the machine's info to one list of forwarders, and its spins to another.
class BasicDataUpdater : public Component, public IDataUpdate {
 public:
  static void Describe(Description<BasicDataUpdater>& d);

  void UpdateData(const INetworkData& message) override;

 protected:
  void WakeStep() override;
  /// Lets those spins through that were played in the scene or lead to it.
  virtual void ProcessSpinResult(const INetworkData& spin);
  virtual void ForwardSpinResult(const INetworkData& spin) { ForwardToAll(spinResultDataForwarders, spin); }

 private:
  bool operateIfInactive = true;
  /// Without one it forwards all of the machine's info and every spin.
  std::string sceneName;
  bool filterSpinResultUsingSceneName = true;
  DataForwarders spinResultDataForwarders;
  DataForwarders machineInfoDataForwarders;
};

}  // namespace Pelzo::Games
