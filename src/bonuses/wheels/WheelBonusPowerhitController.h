#pragma once

#include "engine/flow/contract/DelayObject.h"
#include "engine/flow/data/IDataForwarder.h"
#include "runtime/core/Component.h"

namespace Pelzo::Games {

enum class PowerHitStateId { NoPowerhit, WheelSpin };

/// Reads whether the server still holds a spin whose outcome the player has not seen to the end.
class WheelBonusPowerhitDataForwarder : public Component, public IDataForwarder {
 public:
  PowerHitStateId PowerHitState = PowerHitStateId::NoPowerhit;

  /// It looks at any depth, and a node without the state resets it.
  void ForwardData(const INetworkData& networkData) override;
};

/// Marks a bonus's spin on the server, and shows its outcome again to a player who comes back before it was cleared.
class WheelBonusPowerhitController : public Component {
 public:
  static void Describe(Description<WheelBonusPowerhitController>& d);

  bool RecoveringFromPowerhit() const;
  void StartPowerHitPresentation() const;
  void RequestPowerhitTolerantSpin() const;
  void ClearPowerhitData() const;

 private:
  Ref<WheelBonusPowerhitDataForwarder> powerhitDataForwarder;
  /// The presentation for a player who comes back.
  DelayObject delayElement;
};

}  // namespace Pelzo::Games
