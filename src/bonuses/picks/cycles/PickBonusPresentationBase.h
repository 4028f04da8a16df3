#pragma once

#include "bonuses/picks/IPickBonusPresentation.h"
#include "bonuses/picks/cycles/PickDataHolder.h"

namespace Pelzo::Games {

/// A pick bonus whose values come up front: intro, cycles of picks with a reset between them, summary and outro.
/// The `PickDataSender` must list it as a listener for the picks that remain.
class PickBonusPresentationBase : public Component, public IPickBonusPresentation, public IPicksRemainingListener {
 public:
  static void Describe(Description<PickBonusPresentationBase>& d);

  PickButtonContainer& Buttons() const override { return *pickButtonContainer; }
  void Initialize() override;
  void StartPresentation() override { introFlow.Perform({this, &PickBonusPresentationBase::StartCycle}); }
  /// The server does not hear of the picks one by one, so the player makes them again, for the same values.
  void Powerhit() override { powerhitFlow.Perform({this, &PickBonusPresentationBase::StartCycle}); }
  void StopPresentation() override;
  void Cleanup() override;

  void UpdatePicksRemaining(int picks) override { picksRemaining = picks; }

 protected:
  /// Hands the tap to the data holder, now or with later ones.
  virtual void TakePick(int pickIndex) = 0;
  /// Whether another tap can follow those so far, if the cycle wants more.
  virtual bool CanGoOnPicking() const { return true; }
  void RequestPicks(const std::vector<int>& pickIndices) const;

 private:
  void StartCycle();
  void Leave();
  void OnPickSelected(int pickIndex);
  void OnPickSelectedFlowCompleted();
  void OnPickCycleCompleteCompleted();
  void StartOutro() {
    outroFlow.Perform({this, [this] { AllPicksComplete(); }});
  }

  Ref<PickDataHolder> dataHolder;
  Ref<PickButtonContainer> pickButtonContainer;
  DelayObject introFlow, powerhitFlow;
  DelayObject idleFlow, stopIdleFlow;
  /// By pick index.
  std::vector<DelayObject> pickFlows;
  DelayObject pickCycleCompleteFlow, roundResetFlow;
  DelayObject summaryFlow, outroFlow;

  int picksRemaining = 0;
  int runningPickFlows = 0;
  Subscriptions whilePicking;
};

/// Every tap is resolved by itself, and disables the items. Its flow must enable them again.
class SequentialPickBonusPresentation : public PickBonusPresentationBase {
 protected:
  void TakePick(int pickIndex) override;
};

/// The taps of a cycle are resolved together. The sender must also list it for the picks per cycle. Until the last tap
/// the sender knows of none, so the tally hears of them from here.
class SimultaneousPickBonusPresentation : public PickBonusPresentationBase, public IPicksPerCycleListener {
 public:
  static void Describe(Description<SimultaneousPickBonusPresentation>& d);

  void Cleanup() override;
  void UpdatePicksPerCycle(int picks) override { picksToMake = picks; }

 protected:
  void TakePick(int pickIndex) override;
  bool CanGoOnPicking() const override { return !pickedIndices.empty(); }

 private:
  /// They wait here for the last tap of the cycle, which hands them all over.
  std::vector<int> pickedIndices;
  int picksToMake = 0;
  Ref<IPicksRemainingListener> tally;
};

}  // namespace Pelzo::Games
