#pragma once

#include <string>

#include "runtime/base/Callback.h"

namespace Pelzo::Games {

/// Shows the last spin's wins one after another, as its scene and the win meter's updaters see it.
class IWinCycleController {
 public:
  virtual ~IWinCycleController() = default;

  /// With the win's message and its alignment.
  Event<const std::string&, int> WinDisplayed;
  /// Raised after each win that was shown.
  Event<> SingleIterationComplete;
  /// Raised after the first pass. The cycle goes on.
  Event<> WinCycleFinished;

  /// False while it is inactive or in its first pass.
  virtual bool StartWinCycle() = 0;
  /// The wins are kept.
  virtual void StopWinCycle() = 0;
  virtual void ClearWins() = 0;
};

}  // namespace Pelzo::Games
