#pragma once

#include "bonuses/shared/PickPresentationState.h"
#include "engine/flow/contract/DelayObject.h"

namespace Pelzo::Games {

struct PickFlowElement {
  static void Describe(Description<PickFlowElement>& d);

  DelayObject flow;
  /// What comes next for the pick waits for it.
  bool waitForFlow = false;
  /// The player's next pick cuts it short.
  bool interruptForFastPick = false;

  bool IsPlaying = false;
};

/// Steps that start together. As a field it is a list of `PickFlowElement`.
struct PickFlowElemets : std::vector<PickFlowElement> {
  /// Tells when the elements to wait for have finished, and after that when all have.
  void Play(const Component& owner, Callback<> waitElementsComplete, Callback<> allElementsComplete);
  bool WaitingDelaysComplete() const;
  /// Until it has told of the last.
  bool IsPlaying() const { return static_cast<bool>(onAllElementsComplete); }
  void Interrupt(bool forFastPick);
  /// Cuts all short, and tells nobody.
  void Stop();

 private:
  void OnFlowElementComplete();

  Callback<> onWaitElementsComplete;
  Callback<> onAllElementsComplete;
};

/// What one item shows when it is tapped, and when its value is known. It belongs on the item.
class PickFlow : public Component {
 public:
  static void Describe(Description<PickFlow>& d);

  /// The reveal has come so far that the player may pick again.
  Event<> ReadyForNextPick;
  /// The selection or the reveal has ended.
  Event<> FlowComplete;

  int PickIndex() const { return pickIndex; }
  /// It was not picked, or has been shown to its end.
  bool Complete() const { return presentation.Complete() && !selectionFlowElements.IsPlaying(); }

  void PlaySelectionFlow();
  /// Waits for the selection's elements that ask for that.
  void PlayRevealFlow();
  void PlayPowerhitSelectedFlow() const { powerhitSelectedFlow.Perform(); }
  void Interrupt(bool forFastPick = false);
  /// Forgets a pick that will not be revealed.
  void Reset();

 private:
  void PlayReveal();

  int pickIndex = 0;
  PickFlowElemets selectionFlowElements;
  PickFlowElemets revealFlowElements;
  /// Shows the item as picked already, for a player who comes back to the bonus.
  DelayObject powerhitSelectedFlow;

  PickPresentationState presentation;
};

}  // namespace Pelzo::Games

namespace Pelzo {

template <>
struct FieldCodec<Games::PickFlowElemets> : FieldCodec<std::vector<Games::PickFlowElement>> {};

}  // namespace Pelzo
