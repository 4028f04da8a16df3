#pragma once

#include <vector>

#include "runtime/core/Component.h"

namespace Pelzo::Casino {

/// Sends a handful of coins from a point of the screen to its own place, one after another.
class CoinFlight : public Component {
 public:
  static void Describe(Description<CoinFlight>& d);

  void Fly(Vec2 screenPoint);
  /// The coins that are on their way vanish.
  void End();

 protected:
  void DisableStep() override;

 private:
  /// `share` is the part of its way that the coin has flown. Outside of 0 to 1 it is out of sight.
  void Pose(std::size_t coin, float share, Vec2 start) const;

  std::vector<Ref<Object>> coins;
  /// Seconds that each coin flies, and from one coin's start to the next.
  float duration = 0.7f;
  float interval = 0.06f;
  RoutineHandle flight;
};

}  // namespace Pelzo::Casino
