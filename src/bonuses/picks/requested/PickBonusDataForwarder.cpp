/*
 * Turns the bonus's node into a PickBonusData, keeps it and tells the subscribers. A missing node
 * clears the data and raises no event.
 */
#include "bonuses/picks/requested/PickBonusDataForwarder.h"

#include "engine/flow/data/DataForwarderUtility.h"

namespace Pelzo::Games {

PELZO_REGISTER(PickBonusDataForwarder);

void PickBonusDataForwarder::ForwardData(const INetworkData& networkData) {
  data.reset();
  if (!networkData) return;
  data = {.PicksRemaining = networkData.Int("PicksRemaining", -1), .TotalBonusWin = networkData.Long("TotalBonusWin")};
  for (const INetworkData& pick : networkData["PreviousPicks"]) {
    // An entry without a readable index is left out.
    if (const auto index = Exactly<int>(pick["PickIndex"])) data->PreviousPickedIndices.push_back(*index);
  }
  OnPickBonusDataReceived(*data);
}

}  // namespace Pelzo::Games
