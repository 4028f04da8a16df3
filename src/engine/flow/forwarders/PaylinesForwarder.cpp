#include "engine/flow/forwarders/PaylinesForwarder.h"

#include "engine/flow/data/DataForwarderUtility.h"

namespace Pelzo::Games {

PELZO_REGISTER(PaylinesForwarder);

void PaylinesForwarder::ForwardData(const INetworkData& networkData) {
  const INetworkData paylines = networkData["Paylines"];
  if (!paylines) return;
  ExtractPaylineData(paylines);
  InvokePaylinesChanged();
}

bool PaylinesForwarder::ExtractPaylineData(const INetworkData& paylines) {
  auto patterns = ReadAllNumbered<int>(paylines["Patterns"]);
  if (patterns) paylinePatterns = std::move(*patterns);
  return patterns.has_value();
}

}  // namespace Pelzo::Games
