#include "toolkit/buttons/FacebookConnectButton.h"

namespace Pelzo {

PELZO_REGISTER(FacebookConnectButton);

void FacebookConnectButton::Describe(Description<FacebookConnectButton>& d) {
  d.Base<SpriteButton>().Field("AlreadyConnectedSkin", &FacebookConnectButton::AlreadyConnectedSkin);
}

FacebookConnectButton::FacebookConnectButton() {
  using enum FacebookConnectButtonSkin;
  buttonSkins = {{RewardConnect, &DefaultSkin}, {AlreadyConnected, &AlreadyConnectedSkin}};
}

}  // namespace Pelzo
