#pragma once

#include "engine/slot/wins/WinCycleController.h"

namespace Pelzo::Games {

/// Shows the win that triggered a bonus over and over, until a later step stops it. The flow goes on after the first
/// showing. The base's settings for a bonus win's intro and look play no part.
class TriggerWinCycleController : public WinCycleController {
 public:
  static void Describe(Description<TriggerWinCycleController>& d);

  /// Puts the symbols at rest, and leaves them alone from then on. The showing that is under way is the last.
  void StopBonusCycle();

 protected:
  Routine CycleBonusInitiation(bool fireEventsOneIteration) override;

  /// The symbols play what is listed for the win's name, instead of their defaults.
  bool animateWithWinName = false;

 private:
  bool playBonusCycle = false;
};

}  // namespace Pelzo::Games
