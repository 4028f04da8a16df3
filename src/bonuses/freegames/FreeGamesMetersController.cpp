#include "bonuses/freegames/FreeGamesParametersForwarder.h"
#include "engine/flow/contract/GameLoadUtility.h"
#include "engine/slot/meters/MeterBase.h"
#include "model/ClampedSum.h"

namespace Pelzo::Games {

/// Gives the meters each reply's counts and wins, and as a step the number of the coming game. Only content names it.
/// A meter that rolls up waits until it is performed, which keeps a reply secret until the reels have landed.
class FreeGamesMetersController : public InstantStep {
 public:
  static void Describe(Description<FreeGamesMetersController>& d) {
    using Self = FreeGamesMetersController;
    d.Field("freeGamesParametersForwarder", &Self::freeGamesParametersForwarder, Required)
        .Field("currentGameMeter", &Self::currentGameMeter)
        .Field("totalGamesMeter", &Self::totalGamesMeter)
        .Field("baseGameWinMeter", &Self::baseGameWinMeter)
        .Field("freeGamesWinMeter", &Self::freeGamesWinMeter)
        .Field("totalWinMeter", &Self::totalWinMeter);
  }

 private:
  void WakeStep() override {
    freeGamesParametersForwarder->DataReceived += {this, &FreeGamesMetersController::FreeGamesParametersRecieved};
  }

  void FreeGamesParametersRecieved(const IFreeGamesParameters& run) {
    if (GameLoadUtility::GameLoaded()) return DisplayMeters(false);
    // For a player who comes back there is nothing to keep secret, and the next game is due.
    DisplayMeters(true);
    if (freeGamesWinMeter) freeGamesWinMeter->SetValue(run.TotalBonusWin);
  }

  void Act() override { DisplayMeters(true); }

  void DisplayMeters(bool displayNextSpin) const {
    const IFreeGamesParameters& run = freeGamesParametersForwarder->Latest();
    if (currentGameMeter) currentGameMeter->SetValue(std::int64_t{run.FreeGamesUsed} + displayNextSpin);
    if (totalGamesMeter) {
      totalGamesMeter->SetValue(run.FreeGamesAwarded - (displayNextSpin ? 0 : run.AdditionalFreeGamesAwarded));
      totalGamesMeter->ChangeValue(run.FreeGamesAwarded);
    }
    if (baseGameWinMeter) baseGameWinMeter->SetValue(run.TotalBaseGameWin);
    if (freeGamesWinMeter) freeGamesWinMeter->ChangeValue(run.TotalBonusWin);
    if (totalWinMeter) totalWinMeter->ChangeValue(Casino::ClampedSum(run.TotalBaseGameWin, run.TotalBonusWin));
  }

  Ref<FreeGamesParametersForwarder> freeGamesParametersForwarder;
  Ref<MeterBase> currentGameMeter;
  Ref<MeterBase> totalGamesMeter;
  Ref<MeterBase> baseGameWinMeter;
  Ref<MeterBase> freeGamesWinMeter;
  Ref<MeterBase> totalWinMeter;
};

PELZO_REGISTER(FreeGamesMetersController);

}  // namespace Pelzo::Games
