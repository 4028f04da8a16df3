#pragma once

#include "casino/hud/footer/FooterRoles.h"
#include "casino/lobby/ViewRoles.h"
#include "toolkit/buttons/FooterButton.h"
#include "toolkit/widgets/NotificationCount.h"

namespace Pelzo::Casino {

/// The footer's button for gifts. Its badge, and that of the application's icon, tell how many wait.
class Gifts : public FooterButton, public IGiftsButton, public IDataUpdate, public IPlayerKeeper {
 public:
  static void Describe(Description<Gifts>& d);

  void UpdateData(const INetworkData& receivedData) override;
  void UpdateFacebookPermissions(const std::vector<std::string>& permissions) override;
  void ForgetPlayer() override { Recount({}); }

 private:
  void LoginHandler(const INetworkData& reply);
  void GiftReceivedHandler(const INetworkData& push);
  void Recount(const INetworkData& gifting);
  void UpdateGiftCount();

  Ref<NotificationCount> giftsReceivedNotification;
  int totalGiftCount = 0;
  // Without the friends permission, only these two can be collected.
  int casinoGiftCount = 0;
  int inviteGiftCount = 0;
  bool facebookPermissionsGranted = false;
};

}  // namespace Pelzo::Casino
