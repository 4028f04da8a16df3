#pragma once

#include "casino/lobby/ViewRoles.h"
#include "casino/social/gifting/BulkButtons.h"
#include "casino/social/gifting/FacebookOverlays.h"
#include "casino/social/gifting/GiftLists.h"
#include "casino/social/gifting/GiftingScrollList.h"
#include "host/network/messages/IDataUpdate.h"
#include "runtime/text/Label.h"
#include "toolkit/popups/PopupComponent.h"
#include "toolkit/widgets/NotificationCount.h"

namespace Pelzo::Casino {

/// Where the player collects gifts, sends some, asks for help and invites friends. Gifts, asks and invitations go
/// through the social network's dialog, and the rest is reported as events. GiftingPopupActions.cpp has what the player
/// does, and GiftingPopupDisplay.cpp what they see.
class GiftingPopup : public PopupComponent, public IGiftingPopup, public IDataUpdate, public IPlayerKeeper {
 public:
  using Ids = std::vector<std::string>;

  static void Describe(Description<GiftingPopup>& d);

  Event<const Ids&> CollectGiftsEvent;
  /// With false, the requests are declined.
  Event<const Ids&, bool> SendHelpEvent;
  Event<> EmailInviteEvent;
  Event<> SmsInviteEvent;
  Event<> FacebookConnectEvent;
  Event<> UpdatePermissionsEvent;
  Event<> GetCoinsEvent;

  void SetTabState(GiftingTab tab) override;
  void UpdateData(const INetworkData& receivedData) override;
  void ForgetPlayer() override { lists = {}; }
  void HandleServerError(const INetworkData& errorData);
  void UpdateFacebookPermissions(const std::vector<std::string>& permissions);
  void HandleFacebookLoggedOut();

 protected:
  void ComponentShown() override;
  void ComponentHiding() override;
  void ComponentHidden() override;
  void EnableStep() override;

 private:
  bool IsSocialReady() const { return facebookConnected && facebookPermissionsGranted; }
  void LoginHandler(const INetworkData& reply);
  void GiftReceivedHandler(const INetworkData& push);
  template <void (GiftLists::*Parse)(const INetworkData&)>
  void ReplyHandler(const INetworkData& reply);

  // What the player does.
  void ListenToControls();
  void ProcessAllClickHandler();
  /// Does the tab's action for all its rows, and tells for which.
  Ids ProcessAll();
  void SelectAllClickHandler();
  void GetCoinsClickHandler();
  void CollectGiftHandler(const std::string& giftId);
  void SendHelpHandler(const std::string& helpId, bool sendHelp);

  // What the player sees. A refill takes the list back to its first row, so it is not a part of every refresh, and
  // waits for the fingers on the list.
  void Refresh();
  void RefreshAndRefill();
  Routine Refill();
  void UpdateTabs();
  void UpdateOverlayState();
  void UpdateButtonState();
  void UpdateTexts();
  void UpdateNotificationsState();
  FriendRows RowsOfTab() const;
  bool CanProcessAll() const;
  bool AreAllSelected() const;

  Ref<FacebookConnectOverlay> connectOverlay;
  Ref<FacebookPermissionsOverlay> permissionsOverlay;
  Ref<Pressable> askForHelpTab, collectGiftsTab, inviteFriendsTab, sendGiftsTab;
  Ref<Object> askForHelpHeader, collectGiftHeader, inviteMobileHeader, sendGiftHeader;
  /// Shown in place of these while the player's friends are out of reach.
  Ref<Object> plainHeader;
  Ref<NotificationCount> giftsReceivedNotification, helpReceivedNotification;
  Ref<ProcessAllButton> processAllButton;
  Ref<SelectAllButton> selectAllButton;
  Ref<Pressable> getCoinsButton, emailInviteButton, smsInviteButton;
  /// Its parent is shown and hidden with it.
  Ref<Label> giftCounterText;
  Ref<Label> infoText;
  /// Holds the small print of invitations while `infoText` is hidden.
  Ref<Label> inviteInfoText;
  Ref<ITextSink> inviteRewardHeader, inviteReward;
  Ref<GiftingScrollList> scrollList;
  Ref<Object> scrollContainer;
  /// Shown in place of a list without rows.
  Ref<Object> emptySign;

  RoutineHandle refill;
  GiftLists lists;
  GiftingTab currentTab = GiftingTab::AskForHelp;
  bool facebookConnected = false;
  bool facebookPermissionsGranted = false;
  std::int64_t coinsPerInvite = 0;
};

}  // namespace Pelzo::Casino
