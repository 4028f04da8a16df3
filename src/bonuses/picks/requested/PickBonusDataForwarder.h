#pragma once

#include "engine/flow/data/IDataForwarder.h"

namespace Pelzo::Games {

struct PickBonusData {
  /// Oldest first.
  std::vector<int> PreviousPickedIndices;
  int PicksRemaining = -1;
  std::int64_t TotalBonusWin = 0;

  /// The pick that this reply answers, or -1.
  int CurrentPick() const { return PreviousPickedIndices.empty() ? -1 : PreviousPickedIndices.back(); }
};

/// Reads how a bonus stands whose picks are a request each. Its node is the bonus's own object within a spin.
class PickBonusDataForwarder : public Component, public IDataForwarder {
 public:
  Event<const PickBonusData&> OnPickBonusDataReceived;

  void ForwardData(const INetworkData& networkData) override;
  /// None after a reply without the bonus.
  const std::optional<PickBonusData>& Data() const { return data; }

 private:
  std::optional<PickBonusData> data;
};

}  // namespace Pelzo::Games
