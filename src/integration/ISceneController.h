#pragma once

#include "integration/IGameBase.h"

namespace Pelzo {

class INetworkData;

/// The controller of one scene of a game. The game layer only collects these for the game's controller.
class ISceneController : public IGameBase {
 public:
  virtual void UpdateData(const INetworkData& message) = 0;
};

}  // namespace Pelzo
