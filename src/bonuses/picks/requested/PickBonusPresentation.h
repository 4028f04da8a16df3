#pragma once

#include "bonuses/picks/IPickBonusPresentation.h"
#include "bonuses/picks/requested/PickBonusDataForwarder.h"
#include "bonuses/picks/requested/PickFlow.h"
#include "bonuses/shared/PendingChoice.h"
#include "engine/flow/skipping/SlamInputDetectors.h"

namespace Pelzo::Games {

/// A pick bonus whose every tap is a request. An item's selection plays at once and its reveal with the reply, so
/// several items may be under way together.
class PickBonusPresentation : public Component, public IPickBonusPresentation {
 public:
  static void Describe(Description<PickBonusPresentation>& d);

  PickButtonContainer& Buttons() const override { return *pickButtonContainer; }
  void Initialize() override;
  void StartPresentation() override { introFlow.Perform({this, &PickBonusPresentation::StartPickSelection}); }
  void Powerhit() override { Run(Resume()); }
  void StopPresentation() override;
  void Cleanup() override;

 private:
  PickBonusData Data() const { return pickDataForwarder->Data().value_or(PickBonusData()); }
  Ref<PickFlow> FlowOf(int pickIndex) const;

  void StartPickSelection();
  void OnPickSelected(int pickIndex);
  void OnPickAnswered(const SpinReply& spin);
  void OnPickRefused();
  void OnSlamInput();
  void AllowNextPick() { EnablePickButtons(!allPicksMade && !unansweredPick); }
  void CheckCompletion();
  void StartSummary() {
    summaryFlow.Perform({this, [this] { AllPicksComplete(); }});
  }
  Routine Resume();
  void OnPowerhitFlowComplete();

  void EnablePickButtons(bool enable);
  void EnableSlam(bool enable) const;

  /// The items come back with a reply, and do not wait for its reveal.
  bool allowFastPick = false;
  bool replayIntroOnPowerhitWithNoPicks = false;
  Ref<PickBonusDataForwarder> pickDataForwarder;
  Ref<ISlamInputDetector> slamInputDetector;
  Ref<PickButtonContainer> pickButtonContainer;
  DelayObject idleFlow, stopIdleFlow;
  DelayObject buttonsEnabledFlow, buttonsDisabledFlow;
  DelayObject finalPickSelectedFlow, finalPickDataReceivedFlow;
  DelayObject introFlow, powerhitFlow, summaryFlow;
  std::vector<Ref<PickFlow>> pickFlows;

  bool allPicksMade = false;
  std::optional<int> unansweredPick;
  PendingChoice choice;
  bool initialized = false;
  Subscriptions whileInitialized;
};

}  // namespace Pelzo::Games
