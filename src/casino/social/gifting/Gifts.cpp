#include "casino/social/gifting/Gifts.h"

#include "casino/social/gifting/FriendListItemModel.h"
#include "host/network/messages/CommandTable.h"
#include "host/network/messages/ServerCommands.h"
#include "host/network/messages/ServerUpdates.h"
#include "host/services/ExternalServicesManager.h"

namespace Pelzo::Casino {

PELZO_REGISTER(Gifts);

void Gifts::Describe(Description<Gifts>& d) {
  d.Base<FooterButton>().Field("giftsReceivedNotification", &Gifts::giftsReceivedNotification, Required);
}

void Gifts::UpdateData(const INetworkData& receivedData) {
  using namespace ServerNotifications;
  static const CommandTable<Gifts> commands{
      {ServerCommands::Logins, &Gifts::LoginHandler},
      {ServerCommands::AuthenticateUser, &Gifts::LoginHandler},
      {{ServerCommands::CollectGifts, ServerCommands::SendHelp},
       [](Gifts& gifts, const INetworkData& reply) { gifts.Recount(reply["data"]); }},
      {{GiftReceived, HelpRequestReceived, InviteRewardReceived}, &Gifts::GiftReceivedHandler},
  };
  commands.Dispatch(*this, receivedData);
}

void Gifts::UpdateFacebookPermissions(const std::vector<std::string>& permissions) {
  facebookPermissionsGranted = std::ranges::count(permissions, FacebookPermissions::UserFriends) > 0;
  UpdateGiftCount();
}

void Gifts::LoginHandler(const INetworkData& reply) {
  if (const INetworkData gifting = reply.At("data.gifting")) Recount(gifting);
}

void Gifts::GiftReceivedHandler(const INetworkData& push) {
  const auto type = RowTypeOfGift(push["data"]);
  ++(type == GiftListItemType::CollectCasinoGift ? casinoGiftCount : totalGiftCount);
  if (IsInviteReward(type)) ++inviteGiftCount;
  UpdateGiftCount();
}

void Gifts::Recount(const INetworkData& gifting) {
  const INetworkData records = gifting["gifts"];
  totalGiftCount = records.Size();
  inviteGiftCount = static_cast<int>(std::ranges::count_if(records, IsInviteReward, RowTypeOfGift));
  casinoGiftCount = gifting.Int("numCasinoGifts");
  UpdateGiftCount();
}

void Gifts::UpdateGiftCount() {
  const int count = facebookPermissionsGranted ? totalGiftCount : casinoGiftCount + inviteGiftCount;
  giftsReceivedNotification->SetCount(count);
  giftsReceivedNotification->UpdateVisualState();
  ExternalServicesManager::Instance().PushNotificationsSetBadge(count);
}

}  // namespace Pelzo::Casino
