#include "engine/flow/forwarders/DelayedPowerhitRequest.h"

#include "host/network/link/NetworkManager.h"
#include "host/network/messages/GameRequests.h"
#include "integration/IGameLayer.h"

namespace Pelzo::Games {

PELZO_REGISTER(DelayedPowerhitRequest);

void DelayedPowerhitRequest::Describe(Description<DelayedPowerhitRequest>& d) {
  d.Field("requestType", &DelayedPowerhitRequest::requestType)
      .Field("state", &DelayedPowerhitRequest::state)
      .Field("iterations", &DelayedPowerhitRequest::iterations);
}

void DelayedPowerhitRequest::Act() {
  NetworkManager::SelectProxy(ServerProxy::RGS).CallServer(RequestFor(Instance<IGameLayer>().GameName()));
}

ServerRequest DelayedPowerhitRequest::RequestFor(const std::string& gameName) const {
  if (requestType == RequestType::Clear) return ClearPowerhitData(gameName);
  if (requestType == RequestType::State) return SetPowerhitState(gameName, state);
  if (requestType == RequestType::Iterations) return SetPowerhitIterations(gameName, iterations);
  return SetPowerHitData(gameName, state, iterations);
}

}  // namespace Pelzo::Games
