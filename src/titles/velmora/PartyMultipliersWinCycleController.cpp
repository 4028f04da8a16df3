#include "bonuses/freegames/FreeGamesWinCycleController.h"
#include "titles/velmora/PartyMultipliersCelebrationController.h"

namespace Pelzo::Games {

/// Starts the celebration along with a cycle that has wins. Only content names it.
class PartyMultipliersWinCycleController : public FreeGamesWinCycleController {
 public:
  static void Describe(Description<PartyMultipliersWinCycleController>& d) {
    d.Base<FreeGamesWinCycleController>().Field("celebrationController",
                                                &PartyMultipliersWinCycleController::celebrationController);
  }

  bool StartWinCycle() override {
    if (!FreeGamesWinCycleController::StartWinCycle()) return false;
    if (celebrationController && !cyclingWinPatterns.empty()) celebrationController->PlayCelebration();
    return true;
  }

 private:
  Ref<PartyMultipliersCelebrationController> celebrationController;
};

PELZO_REGISTER(PartyMultipliersWinCycleController);

}  // namespace Pelzo::Games
