#include "casino/bonus/hourly/BonusRushIcon.h"

#include "model/CasinoModel.h"
#include "runtime/core/Object.h"

namespace Pelzo::Casino {

PELZO_REGISTER(BonusRushIcon);

// Switching it off and on starts the wait anew, now or when its button comes back.
void BonusRushIcon::SetExpiration(std::int64_t expiryTime) {
  expirationTime = expiryTime;
  Owner().SetActive(false);
  Owner().SetActive(expirationTime >= CasinoModel::ServerTime());
}

Routine BonusRushIcon::RemoveAtEnd() {
  const std::int64_t now = CasinoModel::ServerTime();
  if (expirationTime >= now) co_await RealSeconds(static_cast<double>((expirationTime - now) / 1000));
  Owner().SetActive(false);
}

}  // namespace Pelzo::Casino
