/*
 * These steps carry the results of a spin to what displays them. Wins and free game parameters
 * arrive through forwarders at their own time, and a step uses them when the flow reaches it. The
 * forwarder must therefore have its data before the step acts.
 */
#include "titles/brevik/MultiplierSteps.h"

#include "bonuses/shared/WinQueries.h"

namespace Pelzo::Games {

PELZO_REGISTER(WinningMultiplierDisplay);
PELZO_REGISTER(DelayedForceMultiplier);
PELZO_REGISTER(FreeGamesParametersController);
PELZO_REGISTER(TopAwardDelay);

void WinningMultiplierDisplay::Describe(Description<WinningMultiplierDisplay>& d) {
  d.Field("multipliers", &WinningMultiplierDisplay::multipliers, Required)
      .Field("winsForwarder", &WinningMultiplierDisplay::winsForwarder, Required)
      .Field("playWinAnimation", &WinningMultiplierDisplay::playWinAnimation);
}

void WinningMultiplierDisplay::WakeStep() {
  // Each list replaces the last answer, so a spin without an award turns it back to false. The
  // badge itself hears of it only in Act.
  winsForwarder->ForwardWins += {this, [this](const WinList& wins) { hasWin = AnyAward(wins); }};
}

void WinningMultiplierDisplay::SetWinning(bool winning) const {
  // The first badge on show is taken, and with none on show nothing happens, which lets a cleanup
  // come at any time.
  const auto lit = std::ranges::find_if(multipliers, [](const auto& badge) { return badge->IsShowing(); });
  if (lit != multipliers.end()) (*lit)->SetWinning(winning);
}

void DelayedForceMultiplier::Describe(Description<DelayedForceMultiplier>& d) {
  d.Field("multiplierDisplayElement", &DelayedForceMultiplier::multiplierDisplayElement, Required)
      .Field("forcedMultiplier", &DelayedForceMultiplier::forcedMultiplier);
}

void FreeGamesParametersController::Describe(Description<FreeGamesParametersController>& d) {
  d.Field("dataForwarder", &FreeGamesParametersController::dataForwarder, Required)
      .Field("freeGamesContainers", &FreeGamesParametersController::freeGamesContainers);
}

void FreeGamesParametersController::Act() {
  // The container's optional holds the parameters by value, so they stay as they are until this
  // step runs again.
  for (const auto& container : freeGamesContainers) container->FreeGamesParameters = dataForwarder->Latest();
}

void TopAwardDelay::Describe(Description<TopAwardDelay>& d) {
  d.Base<WinDelay>().Field("winMultiplier", &TopAwardDelay::winMultiplier);
}

}  // namespace Pelzo::Games
