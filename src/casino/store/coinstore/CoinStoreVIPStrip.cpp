#include "casino/store/coinstore/CoinStoreVIPStrip.h"

#include "model/utils/CasinoUtils.h"
#include "runtime/text/TextPattern.h"
#include "toolkit/widgets/ShowOnly.h"

namespace Pelzo::Casino {

PELZO_REGISTER(CoinStoreVIPTier);
PELZO_REGISTER(CoinStoreVIPStrip);

void CoinStoreVIPTier::SetText(int coinPackages, int statusPoints) {
  Pelzo::SetText(VipText, CasinoUtils::ConvertToPercentage(coinPackages) + " Extra Coins & " +
                              CasinoUtils::ConvertToMultiplier(statusPoints) + " VIP Points*");
}

void CoinStoreVIPStrip::Describe(Description<CoinStoreVIPStrip>& d) {
  d.Field("disclaimer", &CoinStoreVIPStrip::disclaimer).Field("tiers", &CoinStoreVIPStrip::tiers);
}

void CoinStoreVIPStrip::SetTier(VIPTier::Tiers tier) {
  ShowOnly(tiers, static_cast<int>(tier));
  SetActive(disclaimer, tier == VIPTier::Tiers::Bronze);
}

}  // namespace Pelzo::Casino
