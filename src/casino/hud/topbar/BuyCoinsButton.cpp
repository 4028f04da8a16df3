#include "casino/hud/topbar/BuyCoinsButton.h"

#include "model/CasinoModel.h"

namespace Pelzo::Casino {

PELZO_REGISTER(BuyCoinsButton);

void BuyCoinsButton::Describe(Description<BuyCoinsButton>& d) {
  d.Base<ImageButton>().Field("SaleSkin", &BuyCoinsButton::SaleSkin);
}

BuyCoinsButton::BuyCoinsButton() {
  buttonSkins = {{BuyCoinsButtonSkin::BuyCoins, &DefaultSkin}, {BuyCoinsButtonSkin::Sale, &SaleSkin}};
}

void BuyCoinsButton::FrameStep() {
  if (!saleExpirationTime || CasinoModel::ServerTime() < *saleExpirationTime) return;
  saleExpirationTime.reset();
  SetButtonSkin(BuyCoinsButtonSkin::BuyCoins);
}

}  // namespace Pelzo::Casino
