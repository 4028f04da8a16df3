// What the controls of the gifting popup do.

#include "casino/social/gifting/GiftingPopup.h"
#include "host/services/ExternalServicesManager.h"
#include "runtime/base/Relay.h"

namespace Pelzo::Casino {
namespace {

IFacebookProxy& SocialNetwork() { return ExternalServicesManager::Instance().GetFacebookProxy(); }

GiftingPopup::Ids IdsOf(const FriendRows& rows, const auto& counts) {
  GiftingPopup::Ids ids;
  for (const FriendRow& row : rows) {
    if (counts(*row)) ids.push_back(row->ItemId);
  }
  return ids;
}

}  // namespace

void GiftingPopup::ListenToControls() {
  const auto listen = [this](auto& event, auto handler) { whileEnabled.Add(event, {this, handler}); };
  listen(askForHelpTab->ClickEvent, [this] { SetTabState(GiftingTab::AskForHelp); });
  listen(collectGiftsTab->ClickEvent, [this] { SetTabState(GiftingTab::CollectGifts); });
  listen(inviteFriendsTab->ClickEvent, [this] { SetTabState(GiftingTab::InviteFriends); });
  listen(sendGiftsTab->ClickEvent, [this] { SetTabState(GiftingTab::SendGifts); });
  listen(processAllButton->ClickEvent, &GiftingPopup::ProcessAllClickHandler);
  listen(selectAllButton->ClickEvent, &GiftingPopup::SelectAllClickHandler);
  listen(getCoinsButton->ClickEvent, &GiftingPopup::GetCoinsClickHandler);

  listen(scrollList->AskForHelpEvent, [](const std::string& userId) { SocialNetwork().SendHelpRequests({userId}); });
  listen(scrollList->SendGiftEvent, [](const std::string& userId) { SocialNetwork().SendGifts({userId}, false); });
  listen(scrollList->CollectGiftEvent, &GiftingPopup::CollectGiftHandler);
  listen(scrollList->SendHelpEvent, &GiftingPopup::SendHelpHandler);
  listen(scrollList->ItemSelectionsChangedEvent, &GiftingPopup::UpdateButtonState);

  whileEnabled.Add(emailInviteButton->ClickEvent, Relay(this, EmailInviteEvent));
  whileEnabled.Add(smsInviteButton->ClickEvent, Relay(this, SmsInviteEvent));
  whileEnabled.Add(connectOverlay->FacebookConnectEvent, Relay(this, FacebookConnectEvent));
  whileEnabled.Add(permissionsOverlay->UpdatePermissionsEvent, Relay(this, UpdatePermissionsEvent));
}

void GiftingPopup::ProcessAllClickHandler() { processAllButton->ReportClick(ProcessAll().size()); }

GiftingPopup::Ids GiftingPopup::ProcessAll() {
  Ids ids;
  switch (currentTab) {
    case GiftingTab::AskForHelp:
      ids = IdsOf(lists.helpList, [](const auto& row) { return row.Type == GiftListItemType::AskForHelp; });
      SocialNetwork().SendHelpRequests(ids);
      break;
    case GiftingTab::CollectGifts:
      for (const FriendRow& row : lists.collectGiftList) {
        row->CanSelect = false;
        ids.push_back(row->ItemId);
      }
      scrollList->RefreshRows();
      UpdateButtonState();
      CollectGiftsEvent(ids);
      break;
    case GiftingTab::InviteFriends:
      SocialNetwork().SendInvites();
      break;
    case GiftingTab::SendGifts:
      ids = IdsOf(lists.sendGiftList, [](const auto& row) { return row.Selected; });
      SocialNetwork().SendGifts(ids, false);
      break;
  }
  return ids;
}

void GiftingPopup::SelectAllClickHandler() {
  const bool select = !AreAllSelected();
  for (const FriendRow& row : lists.sendGiftList) row->Selected = select && row->CanSelect;
  scrollList->RefreshRows();
  UpdateButtonState();
}

void GiftingPopup::GetCoinsClickHandler() {
  SetExitCondition(AnalyticsManager::UIExitCondition::CTA);
  GetCoinsEvent();
}

void GiftingPopup::CollectGiftHandler(const std::string& giftId) {
  const FriendRow help = GiftLists::Find(lists.helpList, giftId);
  if (help) help->CanSelect = false;
  scrollList->RefreshRows();
  CollectGiftsEvent({giftId});
  if (help && help->CanGiftBack()) SocialNetwork().SendGifts({help->Helper->ItemId}, true);
}

void GiftingPopup::SendHelpHandler(const std::string& helpId, bool sendHelp) {
  if (!sendHelp) {
    GiftLists::Remove(lists.helpList, helpId);
    RefreshAndRefill();
  } else if (const FriendRow request = GiftLists::Find(lists.helpList, helpId)) {
    request->CanSelect = false;
    scrollList->RefreshRows();
  }
  SendHelpEvent({helpId}, sendHelp);
}

}  // namespace Pelzo::Casino
