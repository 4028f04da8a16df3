/*
 * Plays the steps of one picked item in two groups, selection and reveal, and decides when the
 * first gives way to the second. The end of the selection's waited elements and the call to
 * PlayRevealFlow are both reported to the shared `presentation`, and the report that gets true
 * back starts PlayReveal. Each group counts its own running elements and tells first of those to
 * wait for, then of all.
 */
#include "bonuses/picks/requested/PickFlow.h"

namespace Pelzo::Games {

PELZO_REGISTER(PickFlow);

void PickFlowElement::Describe(Description<PickFlowElement>& d) {
  d.Field("flow", &PickFlowElement::flow)
      .Field("waitForFlow", &PickFlowElement::waitForFlow)
      .Field("interruptForFastPick", &PickFlowElement::interruptForFastPick);
}

void PickFlowElemets::Play(const Component& owner, Callback<> waitElementsComplete, Callback<> allElementsComplete) {
  onWaitElementsComplete = std::move(waitElementsComplete);
  onAllElementsComplete = std::move(allElementsComplete);
  // An element may finish inside its call, when those after it must count as playing already.
  for (PickFlowElement& element : *this) element.IsPlaying = true;
  // With one element that is waited for and one that is not, the end of the first sets off the
  // wait callback, and the end of both sets off the other.
  for (PickFlowElement& element : *this) {
    element.flow.Perform({&owner, [this, &element] {
                            element.IsPlaying = false;
                            OnFlowElementComplete();
                          }});
  }
  // An empty list has no element to report, so this call completes it. It also tells at once of
  // the waited elements when none asks for waiting.
  OnFlowElementComplete();
}

bool PickFlowElemets::WaitingDelaysComplete() const {
  return std::ranges::none_of(*this, [](const auto& element) { return element.IsPlaying && element.waitForFlow; });
}

void PickFlowElemets::Interrupt(bool forFastPick) {
  for (const PickFlowElement& element : *this) {
    if (element.IsPlaying && (element.interruptForFastPick || !forFastPick)) element.flow.Interrupt(true);
  }
}

// The callbacks go first, because an interrupted element still reports through
// OnFlowElementComplete, which would otherwise pass the news on.
void PickFlowElemets::Stop() {
  onWaitElementsComplete.Clear();
  onAllElementsComplete.Clear();
  Interrupt(/*forFastPick=*/false);
}

void PickFlowElemets::OnFlowElementComplete() {
  if (WaitingDelaysComplete()) onWaitElementsComplete.Take()();
  if (std::ranges::none_of(*this, &PickFlowElement::IsPlaying)) onAllElementsComplete.Take()();
}

void PickFlow::Describe(Description<PickFlow>& d) {
  d.Field("pickIndex", &PickFlow::pickIndex)
      .Field("selectionFlowElements", &PickFlow::selectionFlowElements)
      .Field("revealFlowElements", &PickFlow::revealFlowElements)
      .Field("powerhitSelectedFlow", &PickFlow::powerhitSelectedFlow);
}

void PickFlow::PlaySelectionFlow() {
  // This must come before Play, since the elements may finish inside that call and then ask
  // CompleteSelection.
  presentation.Begin();
  const Callback<> revealIfDue(this, [this] {
    if (presentation.CompleteSelection()) PlayReveal();
  });
  selectionFlowElements.Play(*this, revealIfDue, {this, [this] { FlowComplete(); }});
}

void PickFlow::PlayRevealFlow() {
  if (presentation.Answer()) PlayReveal();
}

void PickFlow::PlayReveal() {
  // ReadyForNextPick serves as the wait callback, so the player may pick again while elements that
  // nobody waits for are still running. The presentation ends before FlowComplete is raised, so
  // that a listener that asks Complete() finds this reveal over.
  revealFlowElements.Play(*this, ReadyForNextPick, {this, [this] {
                                                      presentation.End();
                                                      FlowComplete();
                                                    }});
}

void PickFlow::Interrupt(bool forFastPick) {
  selectionFlowElements.Interrupt(forFastPick);
  revealFlowElements.Interrupt(forFastPick);
}

void PickFlow::Reset() {
  selectionFlowElements.Stop();
  revealFlowElements.Stop();
  presentation.End();
}

}  // namespace Pelzo::Games
