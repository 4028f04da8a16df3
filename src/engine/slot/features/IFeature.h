#pragma once

#include "engine/flow/forwarders/IPowerhitListener.h"
#include "runtime/base/Callback.h"

namespace Pelzo::Games {

/// A presentation that follows a spin within its scene, such as a pick among the symbols.
class IFeature {
 public:
  virtual ~IFeature() = default;

  /// With its name.
  Event<const std::string&> onFeatureComplete;

  /// As the server writes it in a location's "Game".
  virtual const std::string& FeatureName() const = 0;
  virtual void TransitionToFeature() = 0;
  /// Takes it up again, for a player who left the game in the middle of it.
  virtual void PowerhitToFeature(const std::optional<IPowerhitData>& powerhitData) = 0;
};

}  // namespace Pelzo::Games
