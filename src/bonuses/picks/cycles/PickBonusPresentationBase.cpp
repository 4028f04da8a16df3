#include "bonuses/picks/cycles/PickBonusPresentationBase.h"

#include "integration/IGameLayer.h"

namespace Pelzo::Games {

PELZO_REGISTER(SequentialPickBonusPresentation);
PELZO_REGISTER(SimultaneousPickBonusPresentation);

void PickBonusPresentationBase::Describe(Description<PickBonusPresentationBase>& d) {
  using Self = PickBonusPresentationBase;
  d.Field("dataHolder", &Self::dataHolder)
      .Field("pickButtonContainer", &Self::pickButtonContainer, Required)
      .Field("introFlow", &Self::introFlow)
      .Field("powerhitFlow", &Self::powerhitFlow)
      .Field("idleFlow", &Self::idleFlow)
      .Field("stopIdleFlow", &Self::stopIdleFlow)
      .Field("pickFlows", &Self::pickFlows)
      .Field("pickCycleCompleteFlow", &Self::pickCycleCompleteFlow)
      .Field("roundResetFlow", &Self::roundResetFlow)
      .Field("summaryFlow", &Self::summaryFlow)
      .Field("outroFlow", &Self::outroFlow);
}

void PickBonusPresentationBase::Initialize() {
  if (dataHolder) dataHolder->SetAvailablePickIndices(Buttons().PickIndices());
  // An item that was tapped before anybody listens would count as picked, and never open.
  Buttons().Enable(false);
}

void PickBonusPresentationBase::StopPresentation() {
  whilePicking.Clear();
  Buttons().Enable(false);
}

void PickBonusPresentationBase::Cleanup() {
  runningPickFlows = 0;
  Buttons().ClearPicked();
  if (dataHolder) dataHolder->ResetData();
}

void PickBonusPresentationBase::StartCycle() {
  runningPickFlows = 0;
  Buttons().Enable(true);
  Buttons().OnButtonPicked(whilePicking, {this, &PickBonusPresentationBase::OnPickSelected});
  idleFlow.Perform();
}

/// The server still has the bonus as it should be, for when the player comes back.
void PickBonusPresentationBase::Leave() {
  Log::Error("Expected the number of picks, and as many items. The game is left, as the bonus could not end.");
  Instance<IGameLayer>().DeadEndEvent();
}

void PickBonusPresentationBase::OnPickSelected(int pickIndex) {
  if (dataHolder && !dataHolder->CanBePicked()) return Leave();
  idleFlow.Interrupt(true);
  stopIdleFlow.Perform();
  TakePick(pickIndex);
  ++runningPickFlows;
  const DelayObject flow = pickIndex >= 0 && pickIndex < std::ssize(pickFlows) ? pickFlows[pickIndex] : DelayObject();
  flow.Perform({this, &PickBonusPresentationBase::OnPickSelectedFlowCompleted});
}

void PickBonusPresentationBase::RequestPicks(const std::vector<int>& pickIndices) const {
  if (dataHolder) dataHolder->RequestPicks(pickIndices);
}

/// After quick taps several flows end with no pick remaining. Only the last of them ends the cycle, and none does that
/// outlasts its scene, as when the game is left in the middle of a pick.
void PickBonusPresentationBase::OnPickSelectedFlowCompleted() {
  if (--runningPickFlows != 0) return;
  if (picksRemaining > 0) {
    if (!CanGoOnPicking()) Leave();
    return;
  }
  // The flow may have enabled the items, as it does after any other pick.
  StopPresentation();
  pickCycleCompleteFlow.Perform({this, &PickBonusPresentationBase::OnPickCycleCompleteCompleted});
}

void PickBonusPresentationBase::OnPickCycleCompleteCompleted() {
  using Self = PickBonusPresentationBase;
  if (dataHolder && dataHolder->StartNextCycle()) return roundResetFlow.Perform({this, &Self::StartCycle});
  summaryFlow.Perform({this, &Self::StartOutro});
}

void SequentialPickBonusPresentation::TakePick(int pickIndex) {
  Buttons().Enable(false);
  RequestPicks({pickIndex});
}

void SimultaneousPickBonusPresentation::Describe(Description<SimultaneousPickBonusPresentation>& d) {
  d.Base<PickBonusPresentationBase>().Field("tally", &SimultaneousPickBonusPresentation::tally);
}

void SimultaneousPickBonusPresentation::Cleanup() {
  pickedIndices.clear();
  PickBonusPresentationBase::Cleanup();
}

void SimultaneousPickBonusPresentation::TakePick(int pickIndex) {
  pickedIndices.push_back(pickIndex);
  const int picksLeft = picksToMake - int(std::ssize(pickedIndices));
  if (tally) tally->UpdatePicksRemaining(picksLeft);
  if (picksLeft > 0) return;
  Buttons().Enable(false);
  RequestPicks(std::exchange(pickedIndices, {}));
}

}  // namespace Pelzo::Games
