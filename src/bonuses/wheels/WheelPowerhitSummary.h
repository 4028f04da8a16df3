#pragma once

#include "bonuses/wheels/Wheel.h"
#include "engine/flow/contract/FlowStep.h"

namespace Pelzo::Games {

/// Shows the wheel's outcome to a player who comes back. It does not wait for that.
class WheelPowerhitSummary : public InstantStep {
 public:
  static void Describe(Description<WheelPowerhitSummary>& d);

 protected:
  void Act() override { wheel->StartPowerhitSummary(); }

 private:
  Ref<Wheel> wheel;
};

}  // namespace Pelzo::Games
