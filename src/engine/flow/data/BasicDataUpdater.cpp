/*
 * Listens to the server's messages and passes their parts on to forwarders. A machine info message
 * delivers its info first and then its spin result, a spin command only the result, and other
 * messages are dropped.
 */
#include "engine/flow/data/BasicDataUpdater.h"

#include "engine/flow/data/SpinReply.h"
#include "host/network/link/NetworkManager.h"

namespace Pelzo::Games {

PELZO_REGISTER(BasicDataUpdater);

void BasicDataUpdater::Describe(Description<BasicDataUpdater>& d) {
  d.Field("operateIfInactive", &BasicDataUpdater::operateIfInactive)
      .Field("sceneName", &BasicDataUpdater::sceneName)
      .Field("filterSpinResultUsingSceneName", &BasicDataUpdater::filterSpinResultUsingSceneName)
      .Field("spinResultDataForwarders", &BasicDataUpdater::spinResultDataForwarders)
      .Field("machineInfoDataForwarders", &BasicDataUpdater::machineInfoDataForwarders);
}

void BasicDataUpdater::WakeStep() {
  NetworkManager::SelectProxy(ServerProxy::RGS).ServerMessageEvent += {this, &BasicDataUpdater::UpdateData};
}

void BasicDataUpdater::UpdateData(const INetworkData& message) {
  // The subscription is made once on waking, so activity is tested for each message.
  if (!operateIfInactive && !IsActiveAndEnabled()) return;
  if (IsMachineInfo(message)) {
    const INetworkData info = message.At("data.machineInfo");
    // With a scene name, only the part of the info under that name is passed on.
    ForwardToAll(machineInfoDataForwarders, sceneName.empty() ? info : info[sceneName]);
  } else if (!IsSpinCommand(message)) {
    return;
  }
  ProcessSpinResult(SpinReply::Of(message).Node());
}

void BasicDataUpdater::ProcessSpinResult(const INetworkData& spin) {
  const SpinReply reply(spin);
  const bool filters = filterSpinResultUsingSceneName && !sceneName.empty();
  // With the filter on for "Bonus", a spin from "Base" to "Bonus" passes by its next scene, and
  // one from "Base" to "Base" is dropped.
  if (!filters || reply.Scene() == sceneName || reply.NextScene() == sceneName) ForwardSpinResult(spin);
}

}  // namespace Pelzo::Games
