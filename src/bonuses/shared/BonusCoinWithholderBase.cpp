#include "bonuses/shared/BonusCoinWithholderBase.h"

#include "engine/flow/contract/GameLoadUtility.h"
#include "integration/ICasinoManager.h"

namespace Pelzo::Games {

void CoinWithholder::Withhold(std::int64_t coins) {
  if (GameLoadUtility::GameLoaded()) {
    hasWithheld = true;
    return Instance<ICasinoManager>().WithholdCoinsFromPlayerBalance(coins);
  }
  // The parameters are those of the last visit, whose bonus may be long over.
  GameLoadUtility::RunAfterGameLoaded({this, [this, coins] {
                                         if (IsActiveAndEnabled()) Withhold(coins);
                                       }});
}

void CoinWithholder::DestroyStep() {
  auto* host = Existing<ICasinoManager>();
  if (hasWithheld && host && !App().IsQuitting()) host->WithholdCoinsFromPlayerBalance(0);
}

}  // namespace Pelzo::Games
