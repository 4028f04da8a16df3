#pragma once

#include "engine/flow/contract/IDelayElement.h"
#include "runtime/core/Singleton.h"

namespace Pelzo::Games {

/// The step that stands in wherever content names none.
class NoDelay : public IDelayElement, public Tracked, public Singleton<NoDelay> {
 public:
  void PerformDelayAction(DelayFinished delayFinished = {}) override { delayFinished(*this); }
  void InterruptReset(bool) override {}
};

}  // namespace Pelzo::Games
