#pragma once

#include "engine/flow/animation/DelayedAnimations.h"

namespace Pelzo::Games {

/// Plays the clips of the messages that others have chosen, one from a list that wraps and one from a list that ends,
/// where the choice has changed. The first time they only jump into place, and the intro plays.
class MessageController : public DelayedAnimations {
 public:
  static void Describe(Description<MessageController>& d);

  /// A negative index chooses none.
  int CyclicalMessageIndex = 0;
  int SequentialMessageIndex = 0;

  void NextCyclicalMessage() { CyclicalMessageIndex = Cyclical(CyclicalMessageIndex + 1); }
  void PreviousCyclicalMessage() { CyclicalMessageIndex = Cyclical(CyclicalMessageIndex - 1); }
  void NextSequentialMessage() { ++SequentialMessageIndex; }
  void PreviousSequentialMessage() { --SequentialMessageIndex; }

  /// Poses the intro and the chosen messages at their ends.
  void ForceDisplayCurrentMessages();

  /// It finishes even when it is told not to.
  void InterruptReset(bool) override { DelayedAnimations::InterruptReset(true); }

 protected:
  /// Clips that content lists under `animationsToPlay` are only posed at their ends, as what is on display at first.
  void StartStep() override { SnapQueue(); }
  void Perform() override;
  void Interrupt() override { SnapQueue(); }
  void DisableStep() override { Reset(); }

  /// Chooses no message, and makes the intro due again.
  void Reset();
  /// The index within the list that wraps; unchanged if that is empty.
  int Cyclical(int index) const;

  std::vector<AnimationPairing> sequentialMessages;

 private:
  /// Says whether a choice had changed.
  bool QueueChangedMessages();
  void SnapQueue();

  AnimationPairing introMessage;
  std::vector<AnimationPairing> cyclicalMessages;

  int displayingCyclicalMessageIndex = 0;
  int displayingSequentialMessageIndex = 0;
  bool introMessageDisplayed = false;
};

}  // namespace Pelzo::Games
