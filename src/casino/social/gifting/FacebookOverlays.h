#pragma once

#include "casino/settings/SettingsButtons.h"
#include "runtime/animation/Animator.h"

// What covers the gifting popup's list while the player's friends are out of reach.
namespace Pelzo::Casino {

class FriendListOverlay : public Component {
 public:
  static void Describe(Description<FriendListOverlay>& d);

  void SetShown(bool shown) { Owner().SetActive(shown); }
  /// At partial height it leaves room for the casino's gift.
  void SetFullHeight(bool fullHeight) { sizeAnimator->Play(fullHeight ? "NoCasinoGift" : "CasinoGift"); }

 private:
  Ref<Animator> sizeAnimator;
};

class FacebookConnectOverlay : public FriendListOverlay {
 public:
  static void Describe(Description<FacebookConnectOverlay>& d);

  Event<> FacebookConnectEvent;

  void SetFacebookState(bool alreadyMerged) { connectButton->SetState(alreadyMerged); }

 private:
  void EnableStep() override;

  Ref<FacebookButton> connectButton;
};

class FacebookPermissionsOverlay : public FriendListOverlay {
 public:
  static void Describe(Description<FacebookPermissionsOverlay>& d);

  Event<> UpdatePermissionsEvent;

 private:
  void EnableStep() override;

  Ref<Pressable> permissionsButton;
};

}  // namespace Pelzo::Casino
