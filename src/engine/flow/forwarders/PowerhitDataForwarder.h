#pragma once

#include "engine/flow/data/IDataForwarder.h"
#include "engine/flow/forwarders/IPowerhitListener.h"
#include "host/network/messages/IDataUpdate.h"

namespace Pelzo::Games {

/// Tells its listeners which feature the player was in, once the game has loaded.
class PowerhitDataForwarder : public Component,
                              public IDataForwarder,
                              public IAllDataForwardedListener,
                              public IDataUpdate {
 public:
  static void Describe(Description<PowerhitDataForwarder>& d);

  // For a `DataForwardingManager`, which must list it for both. Its node is the "data" of the machine's info.
  void ForwardData(const INetworkData& networkData) override;
  void AllDataForwarded(const std::string& command) override;

  /// For a scene's controller, with the whole message.
  void UpdateData(const INetworkData& message) override;

 protected:
  /// Whether the location is a feature of this scene, whose name it then keeps.
  virtual bool ApplicableLocation(const INetworkData& location);
  virtual void ExtractPowerhitData(const INetworkData& powerhit);
  virtual void UpdateListenersOnceLoaded();
  virtual void UpdateListeners();

  std::string currentFeature;
  std::optional<IPowerhitData> currentPowerhitData;

 private:
  bool FindFeature(const INetworkData& data);

  /// Empty means any.
  std::string sceneName;
  std::vector<Ref<IPowerhitListener>> powerhitListeners;
  bool updateListenersOnAllDataForwarded = false;
};

}  // namespace Pelzo::Games
