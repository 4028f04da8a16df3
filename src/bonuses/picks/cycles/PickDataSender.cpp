/*
 * Pushes the state of one cycle to lists of listeners, one list for each kind of news. Nothing
 * about the cycle is kept here: the caller hands it in, and values and wins are read from the
 * value holder during the call. The values must be dealt before everything is forwarded, or a
 * fresh cycle is told with no values and a win of 0.
 */
#include "bonuses/picks/cycles/PickDataSender.h"

namespace Pelzo::Games {
namespace {

// Calls the given method on each listener in turn, with the same values. Leaving the method's type
// open lets one template serve methods that take a number, a list or nothing.
template <class Listener, class Method, class... Values>
void Tell(const std::vector<Ref<Listener>>& listeners, Method method, const Values&... values) {
  for (const auto& listener : listeners) {
    // An empty entry in a list is skipped.
    if (listener) (listener.Get()->*method)(values...);
  }
}

}  // namespace

PELZO_REGISTER(PickDataSender);

void PickDataSender::Describe(Description<PickDataSender>& d) {
  d.Field("pickValueDataHolder", &PickDataSender::pickValueDataHolder, Required)
      .Field("pickValuesListeners", &PickDataSender::pickValuesListeners)
      .Field("pickedIndicesListeners", &PickDataSender::pickedIndicesListeners)
      .Field("picksPerCycleListeners", &PickDataSender::picksPerCycleListeners)
      .Field("picksRemainingListeners", &PickDataSender::picksRemainingListeners)
      .Field("pickCycleWinListeners", &PickDataSender::pickCycleWinListeners)
      .Field("totalPickWinListeners", &PickDataSender::totalPickWinListeners)
      .Field("cycleIndexDataListeners", &PickDataSender::cycleIndexDataListeners)
      .Field("allPickDataUpdatedListeners", &PickDataSender::allPickDataUpdatedListeners);
}

void PickDataSender::ForwardAllData(int cycleIndex, const PickCycleData& cycle) const {
  const LongPickValueDataHolder& values = *pickValueDataHolder;
  // The pairs are a temporary copy that is gone once Tell returns, so a listener must copy what it
  // wants to keep.
  Tell(pickValuesListeners, &IPickValueDataListener<std::int64_t>::UpdatePickValueData, values.DealtValues(cycleIndex));
  Tell(pickedIndicesListeners, &IPickedIndicesListener::UpdatedPickedIndices, cycle.PreviouslyPickedIdices);
  Tell(picksPerCycleListeners, &IPicksPerCycleListener::UpdatePicksPerCycle, cycle.PicksPerCycle);
  Tell(picksRemainingListeners, &IPicksRemainingListener::UpdatePicksRemaining, cycle.PicksRemaining());
  Tell(pickCycleWinListeners, &IPickCycleWinDataListener::UpdatePickCycleWin, values.CalculateCycleWin(cycleIndex));
  Tell(totalPickWinListeners, &ITotalPickWinDataListener::UpdateTotalPickWin, values.CalculateTotalWin());
  Tell(cycleIndexDataListeners, &ICurrentPickCycleIndexDataListener::UpdataCurrentCycleIndex, cycleIndex);
  // Comes last, so that whoever hears it can count on the other lists having been told.
  Tell(allPickDataUpdatedListeners, &IAllPickDataUpdatedListener::AllPickdataUpdated);
}

void PickDataSender::ForwardCycleStart(int cycleIndex, const PickCycleData& cycle) const {
  Tell(picksPerCycleListeners, &IPicksPerCycleListener::UpdatePicksPerCycle, cycle.PicksPerCycle);
  Tell(picksRemainingListeners, &IPicksRemainingListener::UpdatePicksRemaining, cycle.PicksRemaining());
  Tell(cycleIndexDataListeners, &ICurrentPickCycleIndexDataListener::UpdataCurrentCycleIndex, cycleIndex);
  // The listeners may still hold what the last bonus won.
  if (cycleIndex == 0) Tell(totalPickWinListeners, &ITotalPickWinDataListener::UpdateTotalPickWin, std::int64_t{0});
}

void PickDataSender::ForwardPicks(const PickCycleData& cycle) const {
  // The caller has already added the new picks to the cycle, so the first tap of a cycle of 3 is
  // told as 2 remaining.
  Tell(picksRemainingListeners, &IPicksRemainingListener::UpdatePicksRemaining, cycle.PicksRemaining());
  Tell(pickedIndicesListeners, &IPickedIndicesListener::UpdatedPickedIndices, cycle.PreviouslyPickedIdices);
}

}  // namespace Pelzo::Games
