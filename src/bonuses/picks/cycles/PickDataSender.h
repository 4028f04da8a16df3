#pragma once

#include "bonuses/picks/cycles/LongPickValueDataHolder.h"
#include "bonuses/picks/cycles/PickCycleData.h"

namespace Pelzo::Games {

/// Tells the components that it lists how the cycle stands that a `PickDataHolder` is in.
class PickDataSender : public Component {
 public:
  static void Describe(Description<PickDataSender>& d);

  void ForwardAllData(int cycleIndex, const PickCycleData& cycle) const;
  /// Its size, the picks that remain, and its index.
  void ForwardCycleStart(int cycleIndex, const PickCycleData& cycle) const;
  /// The picks that remain and those that were made, whose values are not known yet.
  void ForwardPicks(const PickCycleData& cycle) const;

 private:
  template <class Listener>
  using Listeners = std::vector<Ref<Listener>>;

  Ref<LongPickValueDataHolder> pickValueDataHolder;
  Listeners<IPickValueDataListener<std::int64_t>> pickValuesListeners;
  Listeners<IPickedIndicesListener> pickedIndicesListeners;
  Listeners<IPicksPerCycleListener> picksPerCycleListeners;
  Listeners<IPicksRemainingListener> picksRemainingListeners;
  Listeners<IPickCycleWinDataListener> pickCycleWinListeners;
  Listeners<ITotalPickWinDataListener> totalPickWinListeners;
  Listeners<ICurrentPickCycleIndexDataListener> cycleIndexDataListeners;
  Listeners<IAllPickDataUpdatedListener> allPickDataUpdatedListeners;
};

}  // namespace Pelzo::Games
