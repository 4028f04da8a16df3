#pragma once

#include <vector>

#include "runtime/base/Callback.h"
#include "runtime/base/Ref.h"

namespace Pelzo::Games {

class IDelayElement;

/// Told, with the step, that a step has finished. It is empty when nobody waits.
using DelayFinished = Callback<IDelayElement&>;

/// One step of a presentation. It does one thing, reports once that it is done, and can then be performed again.
/// Derive from `FlowStep`, which keeps this contract.
class IDelayElement {
 public:
  virtual ~IDelayElement() = default;

  /// A step with nothing to wait for finishes inside this call. One that is performed twice tells both callers.
  virtual void PerformDelayAction(DelayFinished delayFinished = {}) = 0;
  /// Jumps to the end state, also when idle, and then calls or drops the completion that it still owes.
  virtual void InterruptReset(bool callDelayFinished) = 0;
};

/// A step that leaves something running after it has finished.
class ICleanup {
 public:
  virtual ~ICleanup() = default;

  virtual void Cleanup() = 0;
};

/// Any of the steps may be absent.
inline void CleanUpAfter(const std::vector<Ref<ICleanup>>& steps) {
  for (const Ref<ICleanup>& step : steps) {
    if (step) step->Cleanup();
  }
}

}  // namespace Pelzo::Games
