#pragma once

#include "bonuses/picks/cycles/PickDataSender.h"
#include "bonuses/shared/PendingChoice.h"
#include "engine/flow/conditions/ConditionalBase.h"
#include "engine/flow/data/IDataForwarder.h"

namespace Pelzo::Games {

/// The cycles of a bonus whose values come up front. It asks the server only for values that it lacks, and as a
/// condition it passes when those of the picks so far are known. A `DataForwardingManager` must hand it the bonus's
/// node, and list it as a listener.
class PickDataHolder : public ConditionalBase, public IDataForwarder, public IAllDataForwardedListener {
 public:
  static void Describe(Description<PickDataHolder>& d);

  /// Either an object with "Rounds", or just the number of picks of the first cycle.
  void ForwardData(const INetworkData& networkData) override;
  void AllDataForwarded(const std::string& command) override;

  void SetAvailablePickIndices(std::vector<int> indices) { availablePickIndices = std::move(indices); }
  /// Whether the cycle wants as many more picks as can be made, which a broken reply may not.
  bool CanBePicked() const;
  void RequestPicks(const std::vector<int>& pickIndices);
  /// Says whether the cycle was complete, and there was another.
  bool StartNextCycle();
  void ResetData();

 protected:
  void WakeStep() override;

 private:
  PickCycleData& Cycle(int index);
  /// Tells the listeners what the cycle asks of the player.
  void AnnounceCycle();
  std::vector<int> NonPickedIndices();
  bool DealValues();
  void ForwardAllData();
  void AskForValues();
  Routine AskAgain();
  void GoOnWithoutValues();

  Ref<LongPickValueDataHolder> pickValueDataHolder;
  Ref<PickDataSender> dataSender;

  std::vector<PickCycleData> pickCycleData;
  std::vector<int> availablePickIndices;
  int currentCycle = 0;
  bool newPickDataReceived = false;
  /// For the server, which then has no more values to tell.
  bool bonusIsOver = false;
  PendingChoice question;
  RoutineHandle retry;
};

}  // namespace Pelzo::Games
