#pragma once

#include "engine/flow/contract/FlowStep.h"
#include "engine/flow/sequencers/ChainEntry.h"
#include "engine/flow/sequencers/Sequencer.h"

namespace Pelzo::Games {

/// A chain of steps as content configures it. It is a step itself, so chains nest.
class DelayController : public FlowStep {
 public:
  static void Describe(Description<DelayController>& d);

  /// It is ignored until the component has woken, so that a part of a scene that was never shown stays as authored.
  void InterruptReset(bool callDelayFinished) override;

 protected:
  void WakeStep() override { awakeCalled = true; }
  void Perform() override { FinishWith(Chain()); }
  void Interrupt() override { Chain().InterruptReset(false); }

  Sequencer& Chain();
  bool HasWoken() const { return awakeCalled; }

 private:
  /// A group starts when all before it has finished. Without this, it waits only for the step that closes the last.
  bool useLegacyWaitBehavior = true;
  std::vector<ChainEntry> delayElements;

  std::optional<Sequencer> chain;
  bool awakeCalled = false;
};

}  // namespace Pelzo::Games
