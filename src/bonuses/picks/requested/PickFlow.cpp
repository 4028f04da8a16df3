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
  for (PickFlowElement& element : *this) {
    element.flow.Perform({&owner, [this, &element] {
                            element.IsPlaying = false;
                            OnFlowElementComplete();
                          }});
  }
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
  selectionPlaying = revealOwed = true;
  selectionFlowElements.Play(*this, {this, &PickFlow::PlayPendingReveal}, {this, [this] {
                                                                             selectionPlaying = false;
                                                                             FlowComplete();
                                                                           }});
}

void PickFlow::PlayRevealFlow() {
  revealPending = revealOwed = true;
  if (selectionFlowElements.WaitingDelaysComplete()) PlayPendingReveal();
}

void PickFlow::PlayPendingReveal() {
  if (!std::exchange(revealPending, false)) return;
  revealFlowElements.Play(*this, ReadyForNextPick, {this, [this] {
                                                      revealOwed = false;
                                                      FlowComplete();
                                                    }});
}

void PickFlow::Interrupt(bool forFastPick) {
  selectionFlowElements.Interrupt(forFastPick);
  revealFlowElements.Interrupt(forFastPick);
}

void PickFlow::Reset() {
  revealPending = false;
  Interrupt();
  revealOwed = false;
}

}  // namespace Pelzo::Games
