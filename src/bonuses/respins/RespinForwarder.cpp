#include "bonuses/respins/RespinForwarder.h"

namespace Pelzo::Games {

PELZO_REGISTER(RespinForwarder);

void RespinForwarder::ForwardData(const INetworkData& networkData) {
  const bool lastSpin = !networkData["spinResult"];
  const INetworkData result = networkData[lastSpin ? "lastSpin" : "spinResult"]["SpinResult"];
  if (!result || !IsActiveAndEnabled()) return;
  ForwardRespinData(
      {result.List<int>("RespinReels"), result.Bool("RespinTriggered"), result.Bool("RespinActive"), lastSpin});
}

}  // namespace Pelzo::Games
