/*
 * Deals a cycle's list of values to the picks by position, and adds up what they won. Parsing
 * replaces only the values, dealing rebuilds the pairs and the win from them, and the getters read
 * those results alone. A cycle whose values have come but were never dealt therefore counts as 0
 * in the total.
 */
#include "bonuses/picks/cycles/LongPickValueDataHolder.h"

#include "model/ClampedSum.h"

namespace Pelzo::Games {

PELZO_REGISTER(LongPickValueDataHolder);

void LongPickValueDataHolder::ParseCycleData(int cycle, const INetworkData& node) {
  pickValuesData[cycle].values = node.List<std::int64_t>("AvailablePicks");
}

bool LongPickValueDataHolder::RequestDataForPicks(int cycle, const std::vector<int>& pickedIndices,
                                                  const std::vector<int>& nonPickedIndices) {
  auto& [values, dealt, win] = pickValuesData[cycle];
  // Refused before anything is cleared, so an earlier deal of the cycle stays as it was.
  if (pickedIndices.empty() || pickedIndices.size() > values.size()) return false;
  dealt.clear();
  win = 0;
  for (const int index : pickedIndices) {
    // The size is read before the pair is added: picks 4 and 0 with values 50 and 20 give {4, 50}
    // and {0, 20}, a win of 70.
    dealt.push_back({index, values[dealt.size()]});
    win = Casino::ClampedSum(win, dealt.back().second);
  }
  if (dealt.size() + nonPickedIndices.size() == values.size()) {
    // These pairs are only for show and add nothing to the win.
    for (const int index : nonPickedIndices) dealt.push_back({index, values[dealt.size()]});
  }
  return true;
}

PickValues<std::int64_t> LongPickValueDataHolder::DealtValues(int cycle) const {
  return pickValuesData.contains(cycle) ? pickValuesData.at(cycle).dealt : PickValues<std::int64_t>();
}

std::int64_t LongPickValueDataHolder::CalculateCycleWin(int cycle) const {
  return pickValuesData.contains(cycle) ? pickValuesData.at(cycle).win : 0;
}

std::int64_t LongPickValueDataHolder::CalculateTotalWin() const {
  std::int64_t total = 0;
  for (const auto& [cycle, data] : pickValuesData) total = Casino::ClampedSum(total, data.win);
  return total;
}

}  // namespace Pelzo::Games
