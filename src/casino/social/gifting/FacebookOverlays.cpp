#include "casino/social/gifting/FacebookOverlays.h"

#include "runtime/base/Relay.h"

namespace Pelzo::Casino {

PELZO_REGISTER(FacebookConnectOverlay);
PELZO_REGISTER(FacebookPermissionsOverlay);

void FriendListOverlay::Describe(Description<FriendListOverlay>& d) {
  d.Field("sizeAnimator", &FriendListOverlay::sizeAnimator, Required);
}

void FacebookConnectOverlay::Describe(Description<FacebookConnectOverlay>& d) {
  d.Base<FriendListOverlay>().Field("connectButton", &FacebookConnectOverlay::connectButton, Required);
}

void FacebookConnectOverlay::EnableStep() {
  whileEnabled.Add(connectButton->ClickEvent, Relay(this, FacebookConnectEvent));
}

void FacebookPermissionsOverlay::Describe(Description<FacebookPermissionsOverlay>& d) {
  d.Base<FriendListOverlay>().Field("permissionsButton", &FacebookPermissionsOverlay::permissionsButton, Required);
}

void FacebookPermissionsOverlay::EnableStep() {
  whileEnabled.Add(permissionsButton->ClickEvent, Relay(this, UpdatePermissionsEvent));
}

}  // namespace Pelzo::Casino
