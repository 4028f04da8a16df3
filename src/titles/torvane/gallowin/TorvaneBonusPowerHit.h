#pragma once

#include "bonuses/wheels/WheelBonusPowerhitController.h"
#include "engine/flow/contract/IConditional.h"

namespace Pelzo::Games {

// The server holds a chase that was not seen to its end just as it holds the spin of a wheel.

class TorvaneBonusPowerHitDataForwarder : public WheelBonusPowerhitDataForwarder {
 public:
  static constexpr PowerHitStateId PlayBonus = PowerHitStateId::WheelSpin;
};

class TorvaneBonusPowerHitController : public WheelBonusPowerhitController {};

/// Passes for a player who has come back to such a chase, until the next reply. It raises no event.
class TorvaneBonusPowerhitCondition : public Component, public IConditional {
 public:
  static void Describe(Description<TorvaneBonusPowerhitCondition>& d);

  bool Passes() const override;

 private:
  Ref<TorvaneBonusPowerHitDataForwarder> powerHitDataForwarder;
};

}  // namespace Pelzo::Games
