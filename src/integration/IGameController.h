#pragma once

#include <map>

#include "integration/IGameManager.h"
#include "integration/ISceneController.h"
#include "runtime/base/Ref.h"

namespace Pelzo {

/// A game's scene controllers by the names of their scenes.
using GameScenes = std::map<std::string, Ref<ISceneController>>;

/// The controller of a whole game, as the game layer sees it.
class IGameController : public IGameManager {
 public:
  /// With the current scene and the next.
  Event<const std::string&, const std::string&> BeginChangeScenes;
  Event<const std::string&> FinishedChangeScenes;

  /// All announced scenes have registered. The map is the layer's own, and loses each scene as it unloads.
  virtual bool RegisterGameScenes(const GameScenes& gameScenes) = 0;
  /// The game plays and sends a spin request of its own.
  virtual void CreateSpinRequest(const INetworkData& powerHitData) = 0;
};

}  // namespace Pelzo
