#pragma once

#include "engine/flow/data/IDataForwarder.h"

namespace Pelzo::Games {

/// Reads the points in the bank. Its node is a spin.
class BonusPointsForwarder : public Component, public IDataForwarder {
 public:
  Event<int> ForwardBonusPoints;

  void ForwardData(const INetworkData& spin) override {
    if (const int points = spin.Int("SpinResult.BonusPoints.Amount", -1); points >= 0) ForwardBonusPoints(points);
  }
};

}  // namespace Pelzo::Games
