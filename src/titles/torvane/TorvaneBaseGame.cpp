#include "bonuses/shared/DelayedBonusSymbolRampUp.h"
#include "engine/slot/game/TransitionController.h"

namespace Pelzo::Games {

/// The symbols of the trigger play what is listed for its win's name.
class TorvaneWinCycleController : public TriggerWinCycleController {
 public:
  TorvaneWinCycleController() { animateWithWinName = true; }
};

class TorvaneDelayedBonusSymbolRampUp : public DelayedBonusSymbolRampUp {};

/// Takes the spin button for a switch of scenes, and leaves the cabinet's auto-play and dash as they are.
class TorvaneTransitionController : public TransitionController {
  void CasinoReactivatingPlayButton() override {}
};

PELZO_REGISTER(TorvaneWinCycleController);
PELZO_REGISTER(TorvaneDelayedBonusSymbolRampUp);
PELZO_REGISTER(TorvaneTransitionController);

}  // namespace Pelzo::Games
