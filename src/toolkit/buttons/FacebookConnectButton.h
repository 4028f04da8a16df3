#pragma once

#include "toolkit/buttons/ExtraSkinButton.h"
#include "toolkit/buttons/SpriteButton.h"

namespace Pelzo {

enum class FacebookConnectButtonSkin { AlreadyConnected, RewardConnect };

/// Connects the player to Facebook, and shows whether a reward still waits for that.
class FacebookConnectButton : public ExtraSkinButton<SpriteButton, FacebookConnectButtonSkin> {
 public:
  static void Describe(Description<FacebookConnectButton>& d);
  FacebookConnectButton();

  ButtonSkin AlreadyConnectedSkin;
};

}  // namespace Pelzo
