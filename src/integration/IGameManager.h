#pragma once

#include "integration/IGameBase.h"

namespace Pelzo {

/// A whole game, with its name and its scenes.
class IGameManager : public IGameBase {
 public:
  /// With the current scene and the next.
  Event<const std::string&, const std::string&> WaitingForTransitionInput;
  /// With the scene that is now current.
  Event<const std::string&> FinishedTransition;

  virtual bool HasFinishedLoading() const = 0;
  /// The game's working name, which is also its machine id. Empty while no game is loaded.
  virtual std::string GameName() const = 0;

  virtual bool PrepareTransition(bool inputPressed) = 0;
  /// False while a load or an unload is under way.
  virtual bool Unload() = 0;
};

}  // namespace Pelzo
