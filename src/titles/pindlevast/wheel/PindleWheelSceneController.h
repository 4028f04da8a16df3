#pragma once

#include "bonuses/wheels/WheelSceneController.h"
#include "engine/flow/data/GenericDataForwarder.h"

namespace Pelzo::Games {

/// A wheel's scene that also learns from the server what its wedges are worth.
class PindleWheelSceneController : public WheelSceneController {
 public:
  static void Describe(Description<PindleWheelSceneController>& d);

 protected:
  void ProcessMachineInfo(const INetworkData& message) override;

 private:
  Ref<GenericDataForwarderBase> wheelValuesForwarder;
};

}  // namespace Pelzo::Games
