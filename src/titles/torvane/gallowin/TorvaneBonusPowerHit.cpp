/*
 * Registers the power-hit parts of the chase, and lets the condition pass while the forwarder's
 * state is PlayBonus, which is the wheel's WheelSpin state under another name.
 */
#include "titles/torvane/gallowin/TorvaneBonusPowerHit.h"

namespace Pelzo::Games {

PELZO_REGISTER(TorvaneBonusPowerHitDataForwarder);
PELZO_REGISTER(TorvaneBonusPowerHitController);
PELZO_REGISTER(TorvaneBonusPowerhitCondition);

void TorvaneBonusPowerhitCondition::Describe(Description<TorvaneBonusPowerhitCondition>& d) {
  d.Field("powerHitDataForwarder", &TorvaneBonusPowerhitCondition::powerHitDataForwarder, Required);
}

bool TorvaneBonusPowerhitCondition::Passes() const {
  return powerHitDataForwarder->PowerHitState == TorvaneBonusPowerHitDataForwarder::PlayBonus;
}

}  // namespace Pelzo::Games
