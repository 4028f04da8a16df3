#include "engine/flow/forwarders/BetStopsForwarder.h"

#include "engine/flow/data/DataForwarderUtility.h"

namespace Pelzo::Games {

PELZO_REGISTER(BetStopsForwarder);

void BetStopsForwarder::ForwardData(const INetworkData& networkData) {
  betMultipliers.clear();
  if (networkData.GetDataType() != DataType::ObjectArray) return;
  for (const INetworkData& stop : networkData) {
    if (const auto perLine = Exactly<std::int64_t>(stop["perLine"])) betMultipliers.push_back(*perLine);
  }
  BetStopsReceived(betMultipliers);
}

}  // namespace Pelzo::Games
