#include "titles/sorrel/SorrelDelayedBonusSymbolRampUp.h"

#include "runtime/base/Log.h"

namespace Pelzo::Games {

PELZO_REGISTER(SorrelWinCycleController);
PELZO_REGISTER(SorrelDelayedBonusSymbolRampUp);

void SorrelDelayedBonusSymbolRampUp::Perform() {
  if (!winCycleController) Log::Error("winCycleController  is null.");
  if (!symbolFrenzyClip) Log::Error("symbolFrenzyClip is null.");
  if (!currentWins) Log::Error("currentWins is null.");
  if (!gameStageFrenzyAnimation) Log::Error("gameStageFrenzyAnimation is null.");
  DelayedBonusSymbolRampUp::Perform();
}

}  // namespace Pelzo::Games
