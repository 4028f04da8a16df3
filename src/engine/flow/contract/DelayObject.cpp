/*
 * Hands both calls to the named step; without one, `Perform` still answers its caller through
 * `NoDelay`, and `Interrupt` does nothing.
 */
#include "engine/flow/contract/DelayObject.h"

#include "engine/flow/contract/NoDelay.h"

namespace Pelzo::Games {

void DelayObject::Perform(DelayFinished delayFinished) const {
  (*this ? **this : NoDelay::Instance()).PerformDelayAction(std::move(delayFinished));
}

void DelayObject::Interrupt(bool callDelayFinished) const {
  if (*this) Get()->InterruptReset(callDelayFinished);
}

}  // namespace Pelzo::Games
