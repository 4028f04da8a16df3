#pragma once

#include "bonuses/picks/cycles/PickCycles.h"
#include "bonuses/picks/cycles/PickDataSender.h"
#include "bonuses/picks/cycles/PickValuesQuestion.h"
#include "engine/flow/conditions/ConditionalBase.h"
#include "engine/flow/data/IDataForwarder.h"

namespace Pelzo::Games {

/// Deals a bonus's values, which come up front, to the picks. It asks the server only for values that it lacks, and as
/// a condition it passes when those of the picks so far are known. A `DataForwardingManager` must hand it the bonus's
/// node, and list it as a listener.
class PickDataHolder : public ConditionalBase, public IDataForwarder, public IAllDataForwardedListener {
 public:
  static void Describe(Description<PickDataHolder>& d);

  /// Either an object with "Rounds", or just the number of picks of the first cycle.
  void ForwardData(const INetworkData& networkData) override;
  void AllDataForwarded(const std::string& command) override;

  void SetAvailablePickIndices(std::vector<int> indices) { availablePickIndices = std::move(indices); }
  bool CanBePicked() const { return cycles.CanBePicked(static_cast<int>(availablePickIndices.size())); }
  void RequestPicks(const std::vector<int>& pickIndices);
  /// Says whether the cycle was complete, and there was another.
  bool StartNextCycle();
  void ResetData();

 protected:
  void WakeStep() override;

 private:
  /// Tells the listeners what the cycle asks of the player.
  void AnnounceCycle();
  std::vector<int> NonPickedIndices();
  bool DealValues();
  void ForwardAllData();
  void GoOnWithoutValues();

  Ref<LongPickValueDataHolder> pickValueDataHolder;
  Ref<PickDataSender> dataSender;

  PickCycles cycles;
  std::vector<int> availablePickIndices;
  bool newPickDataReceived = false;
  PickValuesQuestion question{*this};
};

}  // namespace Pelzo::Games
