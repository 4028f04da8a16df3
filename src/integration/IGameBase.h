#pragma once

#include <string>

#include "runtime/base/Callback.h"

namespace Pelzo {

/// Whatever can play: a scene of a game, the game's controller, and the game layer that stands for them.
class IGameBase {
 public:
  virtual ~IGameBase() = default;

  /// With the game's name.
  Event<const std::string&> FinishedLoading;
  /// With the element's id.
  Event<int> PlayElementFinished;
  Event<> AllPlayElementsFinished;
  /// With the win's message and its alignment.
  Event<const std::string&, int> WinDisplayed;
  Event<> WinCycleFinished;

  /// Starts the presentation of a spin. Like the next two, it says whether the call was taken.
  virtual bool PerformPlay() = 0;
  virtual bool HideEligibleWins() = 0;
  virtual bool ShowEligibleWins() = 0;
};

}  // namespace Pelzo
