#include "bonuses/shared/BonusCoinWithholderBase.h"

#include "engine/flow/contract/GameLoadUtility.h"
#include "integration/ICasinoManager.h"

namespace Pelzo::Games {

void CoinWithholder::Withhold(std::int64_t coins) {
  // The lobby has shown whatever was won before the game came.
  if (!GameLoadUtility::GameLoaded()) return;
  hasWithheld = true;
  Instance<ICasinoManager>().WithholdCoinsFromPlayerBalance(coins);
}

void CoinWithholder::DestroyStep() {
  auto* host = Existing<ICasinoManager>();
  if (hasWithheld && host && !App().IsQuitting()) host->WithholdCoinsFromPlayerBalance(0);
}

}  // namespace Pelzo::Games
