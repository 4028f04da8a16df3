#include "casino/social/gifting/GiftingPopup.h"

#include "host/network/messages/CommandTable.h"
#include "host/network/messages/ServerCommands.h"
#include "host/network/messages/ServerUpdates.h"
#include "host/services/IFacebookProxy.h"
#include "model/ApplicationState.h"
#include "model/utils/ProfileImageManager.h"

namespace Pelzo::Casino {

PELZO_REGISTER(GiftingPopup);

void GiftingPopup::Describe(Description<GiftingPopup>& d) {
  using Self = GiftingPopup;
  d.Base<PopupComponent>()
      .Field("connectOverlay", &Self::connectOverlay, Required)
      .Field("permissionsOverlay", &Self::permissionsOverlay, Required)
      .Field("askForHelpTab", &Self::askForHelpTab, Required)
      .Field("collectGiftsTab", &Self::collectGiftsTab, Required)
      .Field("inviteFriendsTab", &Self::inviteFriendsTab, Required)
      .Field("sendGiftsTab", &Self::sendGiftsTab, Required)
      .Field("askForHelpHeader", &Self::askForHelpHeader, Required)
      .Field("collectGiftHeader", &Self::collectGiftHeader, Required)
      .Field("inviteMobileHeader", &Self::inviteMobileHeader, Required)
      .Field("sendGiftHeader", &Self::sendGiftHeader, Required)
      .Field("plainHeader", &Self::plainHeader)
      .Field("giftsReceivedNotification", &Self::giftsReceivedNotification, Required)
      .Field("helpReceivedNotification", &Self::helpReceivedNotification, Required)
      .Field("processAllButton", &Self::processAllButton, Required)
      .Field("selectAllButton", &Self::selectAllButton, Required)
      .Field("getCoinsButton", &Self::getCoinsButton, Required)
      .Field("emailInviteButton", &Self::emailInviteButton, Required)
      .Field("smsInviteButton", &Self::smsInviteButton, Required)
      .Field("giftCounterText", &Self::giftCounterText, Required)
      .Field("infoText", &Self::infoText, Required)
      .Field("inviteInfoText", &Self::inviteInfoText, Required)
      .Field("inviteRewardHeader", &Self::inviteRewardHeader)
      .Field("inviteReward", &Self::inviteReward)
      .Field("scrollList", &Self::scrollList, Required)
      .Field("scrollContainer", &Self::scrollContainer, Required)
      .Field("emptySign", &Self::emptySign);
}

void GiftingPopup::SetTabState(GiftingTab tab) {
  currentTab = tab;
  // A finger on the rows of another tab keeps nothing waiting.
  scrollList->SetData({});
  RefreshAndRefill();
}

template <void (GiftLists::*Parse)(const INetworkData&)>
void GiftingPopup::ReplyHandler(const INetworkData& reply) {
  (lists.*Parse)(reply["data"]);
  RefreshAndRefill();
}

void GiftingPopup::UpdateData(const INetworkData& receivedData) {
  using namespace ServerNotifications;
  static const CommandTable<GiftingPopup> commands{
      {ServerCommands::Logins, &GiftingPopup::LoginHandler},
      {{GiftReceived, HelpRequestReceived, InviteRewardReceived}, &GiftingPopup::GiftReceivedHandler},
      {ServerCommands::AskForHelp, &GiftingPopup::ReplyHandler<&GiftLists::ParseAskForHelpResponse>},
      {ServerCommands::CollectGifts, &GiftingPopup::ReplyHandler<&GiftLists::ParseCollectGiftResponse>},
      {ServerCommands::SendGifts, &GiftingPopup::ReplyHandler<&GiftLists::ParseSendGiftResponse>},
      {ServerCommands::SendHelp, &GiftingPopup::ReplyHandler<&GiftLists::ParseSendHelpResponse>},
  };

  if (const INetworkData gifting = receivedData.At("data.gifting")) {
    lists.ParseGifting(gifting);
    if (gifting["playingFriends"] || gifting["gifts"]) RefreshAndRefill();
  }
  if (receivedData.Read("data.player.nextLevel.inviteBonus", coinsPerInvite)) UpdateTexts();
  commands.Dispatch(*this, receivedData);
}

void GiftingPopup::HandleServerError(const INetworkData& errorData) {
  if (!IsOneOf(errorData.Command(), std::array{ServerCommands::CollectGifts, ServerCommands::SendHelp})) return;
  lists.ReopenGifts();
  RefreshAndRefill();
}

void GiftingPopup::UpdateFacebookPermissions(const std::vector<std::string>& permissions) {
  facebookPermissionsGranted = std::ranges::count(permissions, FacebookPermissions::UserFriends) > 0;
  RefreshAndRefill();
}

void GiftingPopup::HandleFacebookLoggedOut() {
  facebookConnected = false;
  lists.ForgetFriends();
  RefreshAndRefill();
}

void GiftingPopup::ComponentShown() {
  PopupComponent::ComponentShown();
  UpdateNotificationsState();
}

void GiftingPopup::ComponentHiding() {
  PopupComponent::ComponentHiding();
  UpdateNotificationsState();
}

void GiftingPopup::ComponentHidden() {
  PopupComponent::ComponentHidden();
  // Beside a game, the leaderboard still needs its pictures.
  auto* pictures = ProfileImageManager::Instance();
  if (pictures && !ApplicationState::Instance().InGame()) pictures->ClearImageCache();
}

void GiftingPopup::EnableStep() {
  PopupComponent::EnableStep();
  ListenToControls();
  RefreshAndRefill();
}

void GiftingPopup::LoginHandler(const INetworkData& reply) {
  connectOverlay->SetFacebookState(reply.Bool("data.player.alreadyMerged"));
  facebookConnected = reply.Command() == ServerCommands::LoginFacebook;
  RefreshAndRefill();
}

// A player who is ticking friends must not be thrown back to the first.
void GiftingPopup::GiftReceivedHandler(const INetworkData& push) {
  lists.ParseCollectGiftData(push["data"]);
  if (currentTab == GiftingTab::SendGifts) return Refresh();
  RefreshAndRefill();
}

}  // namespace Pelzo::Casino
