#include "runtime/core/BackgroundLoads.h"

namespace Pelzo {

BackgroundLoads::BackgroundLoads() { App().PhaseEvent(Phase::Input) += {this, &BackgroundLoads::InputPhaseHandler}; }

void BackgroundLoads::InputPhaseHandler() {
  if (!held) pending.Take()();
}

}  // namespace Pelzo
