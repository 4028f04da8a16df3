#pragma once

#include "engine/flow/data/IDataForwarder.h"

namespace Pelzo::Games {

/// Reads the bet per line of every bet stop. Its node is the machine's "BetStops" itself.
class BetStopsForwarder : public Component, public IDataForwarder {
 public:
  Event<const std::vector<std::int64_t>&> BetStopsReceived;

  void ForwardData(const INetworkData& networkData) override;

  /// Empty unless the last node was a list of bet stops.
  const std::vector<std::int64_t>& BetMultipliers() const { return betMultipliers; }

 private:
  std::vector<std::int64_t> betMultipliers;
};

}  // namespace Pelzo::Games
