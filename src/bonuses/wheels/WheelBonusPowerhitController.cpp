/*
 * Lets a wheel spin be shown again to a player who left before its end. The spin request carries
 * the WheelSpin state to the server, the forwarder reads the state back from network data, and the
 * controller plays its delay element if one is set. Clearing only calls the server: the local
 * state stays as it is until data is forwarded again.
 */
#include "bonuses/wheels/WheelBonusPowerhitController.h"

#include "cabinet/GameLayer.h"
#include "host/network/link/NetworkManager.h"
#include "host/network/messages/GameRequests.h"

namespace Pelzo::Games {
namespace {

// Searches depth first, testing a node before its children, and returns the first match or an
// empty node.
INetworkData FindPowerHitData(const INetworkData& node) {
  if (node.Name() == "PowerHitData") return node;
  for (const INetworkData& child : node) {
    if (INetworkData found = FindPowerHitData(child)) return found;
  }
  return {};
}

}  // namespace

PELZO_REGISTER(WheelBonusPowerhitDataForwarder);
PELZO_REGISTER(WheelBonusPowerhitController);

void WheelBonusPowerhitDataForwarder::ForwardData(const INetworkData& networkData) {
  // A failed search reads as state 0, which is NoPowerhit.
  PowerHitState = static_cast<PowerHitStateId>(FindPowerHitData(networkData).Int("State"));
}

void WheelBonusPowerhitController::Describe(Description<WheelBonusPowerhitController>& d) {
  d.Field("powerhitDataForwarder", &WheelBonusPowerhitController::powerhitDataForwarder)
      .Field("DelayElement", &WheelBonusPowerhitController::delayElement);
}

bool WheelBonusPowerhitController::RecoveringFromPowerhit() const {
  // Without a forwarder there is nothing to recover. Any state but NoPowerhit counts, even one the
  // enum does not name.
  return powerhitDataForwarder && powerhitDataForwarder->PowerHitState != PowerHitStateId::NoPowerhit;
}

void WheelBonusPowerhitController::StartPowerHitPresentation() const {
  if (RecoveringFromPowerhit()) delayElement.Perform();
}

void WheelBonusPowerhitController::RequestPowerhitTolerantSpin() const {
  const int state = static_cast<int>(PowerHitStateId::WheelSpin);
  GameLayer::LayerFunctionality().RequestSpin(PowerHitServerRequestData::PowerHitStateData(state));
}

void WheelBonusPowerhitController::ClearPowerhitData() const {
  const std::string gameName = Instance<IGameLayer>().GameName();
  NetworkManager::SelectProxy(ServerProxy::RGS).CallServer(Pelzo::ClearPowerhitData(gameName));
}

}  // namespace Pelzo::Games
