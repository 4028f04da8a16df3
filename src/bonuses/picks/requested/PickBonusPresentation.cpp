/*
 * Runs a pick bonus in which each tap is a request, and the item is revealed on the answer. A tap
 * disables the items and is held in unansweredPick until the server answers or refuses. The end of
 * the bonus waits for that reply and for all the pick flows. Initialize has to come first, as it
 * makes the subscriptions that drive all this, and Cleanup ends them. For a player who comes back,
 * Resume restores the earlier picks and then joins the same path.
 */
#include "bonuses/picks/requested/PickBonusPresentation.h"

#include "host/network/messages/GameRequests.h"

namespace Pelzo::Games {

PELZO_REGISTER(PickBonusPresentation);

void PickBonusPresentation::Describe(Description<PickBonusPresentation>& d) {
  using Self = PickBonusPresentation;
  d.Field("allowFastPick", &Self::allowFastPick)
      .Field("replayIntroOnPowerhitWithNoPicks", &Self::replayIntroOnPowerhitWithNoPicks)
      .Field("pickDataForwarder", &Self::pickDataForwarder, Required)
      .Field("slamInputDetector", &Self::slamInputDetector)
      .Field("pickButtonContainer", &Self::pickButtonContainer, Required)
      .Field("idleFlow", &Self::idleFlow)
      .Field("stopIdleFlow", &Self::stopIdleFlow)
      .Field("buttonsEnabledFlow", &Self::buttonsEnabledFlow)
      .Field("buttonsDisabledFlow", &Self::buttonsDisabledFlow)
      .Field("finalPickSelectedFlow", &Self::finalPickSelectedFlow)
      .Field("finalPickDataReceivedFlow", &Self::finalPickDataReceivedFlow)
      .Field("introFlow", &Self::introFlow)
      .Field("powerhitFlow", &Self::powerhitFlow)
      .Field("summaryFlow", &Self::summaryFlow)
      .Field("pickFlows", &Self::pickFlows);
}

void PickBonusPresentation::Initialize() {
  // A second call would subscribe again, and each tap would be handled twice. Cleanup makes a new
  // start possible.
  if (std::exchange(initialized, true)) return;
  using Self = PickBonusPresentation;
  Buttons().ClearPicked();
  Buttons().OnButtonPicked(whileInitialized, {this, &Self::OnPickSelected});
  whileInitialized.Add(choice.AnsweredEvent, {this, &Self::OnPickAnswered});
  whileInitialized.Add(choice.RefusedEvent, {this, &Self::OnPickRefused});
  if (slamInputDetector) whileInitialized.Add(slamInputDetector->slamInputReceived, {this, &Self::OnSlamInput});
  for (const auto& flow : pickFlows) {
    whileInitialized.Add(flow->ReadyForNextPick, {this, &Self::AllowNextPick});
    whileInitialized.Add(flow->FlowComplete, {this, &Self::CheckCompletion});
  }
  EnablePickButtons(false);
}

void PickBonusPresentation::StopPresentation() {
  EnablePickButtons(false);
  if (slamInputDetector) slamInputDetector->Cleanup();
}

void PickBonusPresentation::Cleanup() {
  if (!std::exchange(initialized, false)) return;
  // Done before the flows are reset, so that no event they raise on the way is handled here.
  whileInitialized.Clear();
  Buttons().ClearPicked();
  for (const auto& flow : pickFlows) flow->Reset();
  allPicksMade = false;
  unansweredPick.reset();
}

Ref<PickFlow> PickBonusPresentation::FlowOf(int pickIndex) const {
  const auto found = std::ranges::find(pickFlows, pickIndex, [](const auto& flow) { return flow->PickIndex(); });
  // An item may have no flow, so callers must be ready for null.
  return found == pickFlows.end() ? nullptr : *found;
}

void PickBonusPresentation::StartPickSelection() {
  EnablePickButtons(true);
  idleFlow.Perform();
  if (slamInputDetector) slamInputDetector->Initialize();
  // There is no reveal to cut short yet. The answer to a pick turns this on.
  EnableSlam(false);
}

void PickBonusPresentation::OnPickSelected(int pickIndex) {
  // Set before the flows are interrupted: if one of them completes through that, CheckCompletion
  // must see that a pick is still open.
  unansweredPick = pickIndex;
  for (const auto& flow : pickFlows) flow->Interrupt(/*forFastPick=*/true);
  EnablePickButtons(false);
  EnableSlam(false);
  idleFlow.Interrupt(false);
  stopIdleFlow.Perform();
  if (const auto flow = FlowOf(pickIndex)) flow->PlaySelectionFlow();
  // The data is still that of the previous reply, so 1 remaining means that this tap is the last.
  if (Data().PicksRemaining == 1) finalPickSelectedFlow.Perform();
  // The power hit leads a player who comes back to the bonus.
  choice.SendPick(std::to_string(pickIndex), PowerHitServerRequestData::PowerHitData(0, 0));
}

/// The item that was tapped must open whatever the reply lists, as the bonus waits for its flow.
void PickBonusPresentation::OnPickAnswered(const SpinReply& spin) {
  // Taken out first, as CheckCompletion does nothing while a pick is unanswered. An answer that
  // finds no open pick is ignored.
  const auto pick = std::exchange(unansweredPick, std::nullopt);
  if (!pick) return;
  // The reply's own word comes first. Only if it has none does the count decide: 0 remaining ends
  // the bonus, 2 do not.
  allPicksMade = !spin.GoesOn().value_or(Data().PicksRemaining > 0);
  if (allPicksMade) {
    finalPickDataReceivedFlow.Perform();
  } else if (allowFastPick) {
    // The next tap may come while this item is still being revealed, and OnPickSelected then
    // interrupts that flow.
    EnablePickButtons(true);
  }
  EnableSlam(true);
  if (const auto flow = FlowOf(*pick)) return flow->PlayRevealFlow();
  // An item without flows has nothing to wait for.
  AllowNextPick();
  CheckCompletion();
}

/// The item is put back, and the player picks again.
void PickBonusPresentation::OnPickRefused() {
  const std::optional<int> refused = std::exchange(unansweredPick, std::nullopt);
  if (!refused) return;
  if (const auto flow = FlowOf(*refused)) flow->Reset();
  Buttons().SetPicked(*refused, false);
  AllowNextPick();
  // The tap stopped the idle flow, and this starts it again if no other flow is still running.
  CheckCompletion();
}

void PickBonusPresentation::OnSlamInput() {
  for (const auto& flow : pickFlows) flow->Interrupt();
}

void PickBonusPresentation::CheckCompletion() {
  // While a tap is unanswered all flows may look complete, though its own reveal is still to come.
  // With no flows at all the second test passes at once.
  if (unansweredPick || !std::ranges::all_of(pickFlows, [](const auto& flow) { return flow->Complete(); })) return;
  EnableSlam(false);
  if (allPicksMade) {
    StopPresentation();
    StartSummary();
  } else {
    stopIdleFlow.Interrupt(false);
    idleFlow.Perform();
  }
}

/// The machine's info may have reached the scene before the picks, which then have it by the end of the frame.
Routine PickBonusPresentation::Resume() {
  co_await EndOfFrame();
  // Without any data the bonus counts as unfinished, and the player can pick.
  allPicksMade = pickDataForwarder->Data() && Data().PicksRemaining <= 0;
  for (const int pick : Data().PreviousPickedIndices) Buttons().SetPicked(pick, true);
  powerhitFlow.Perform({this, &PickBonusPresentation::OnPowerhitFlowComplete});
}

void PickBonusPresentation::OnPowerhitFlowComplete() {
  for (const int pick : Data().PreviousPickedIndices) {
    if (const auto flow = FlowOf(pick)) flow->PlayPowerhitSelectedFlow();
  }
  // The last pick was made before the player left, so only the summary remains.
  if (allPicksMade) return StartSummary();
  if (replayIntroOnPowerhitWithNoPicks && Data().PreviousPickedIndices.empty()) return StartPresentation();
  StartPickSelection();
}

void PickBonusPresentation::EnablePickButtons(bool enable) {
  // The flows play only on a real change, as several steps may ask for the same state in a row.
  // The items must be switched after this test, or it would never find a difference.
  if (enable != Buttons().AnyEnabled()) {
    (enable ? buttonsDisabledFlow : buttonsEnabledFlow).Interrupt(false);
    (enable ? buttonsEnabledFlow : buttonsDisabledFlow).Perform();
  }
  Buttons().Enable(enable);
}

void PickBonusPresentation::EnableSlam(bool enable) const {
  if (slamInputDetector) slamInputDetector->Enable(enable);
}

}  // namespace Pelzo::Games
