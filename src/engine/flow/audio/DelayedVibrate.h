#pragma once

#include "engine/flow/contract/FlowStep.h"

namespace Pelzo::Games {

/// Makes the device vibrate once, unless the player has turned the sound off.
class DelayedVibrate : public InstantStep {
 protected:
  void Act() override;
};

}  // namespace Pelzo::Games
