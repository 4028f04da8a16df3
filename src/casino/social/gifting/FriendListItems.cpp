#include "casino/social/gifting/FriendListItems.h"

#include "host/analytics/ClientAnalytics.h"
#include "runtime/base/Relay.h"
#include "runtime/core/Object.h"

namespace Pelzo::Casino {

PELZO_REGISTER(GenericFriendListItem);
PELZO_REGISTER(CollectCasinoGiftItem);
PELZO_REGISTER(CollectHelpListItem);
PELZO_REGISTER(SendHelpItem);
PELZO_REGISTER(InviteFriendItem);
PELZO_REGISTER(SendGiftItem);

void GenericFriendListItem::Describe(Description<GenericFriendListItem>& d) {
  d.Field("CTAButton", &GenericFriendListItem::CTAButton, Required)
      .Field("DescriptionText", &GenericFriendListItem::DescriptionText, Required)
      .Field("DisplayNameText", &GenericFriendListItem::DisplayNameText, Required)
      .Field("ProfileImage", &GenericFriendListItem::profileImage, Required);
}

void GenericFriendListItem::UpdateViews(FriendRow row) {
  model = std::move(row);
  const auto description = model->Description();
  DisplayNameText->SetPlainText(model->DisplayName);
  DescriptionText->SetText(description.value_or(""));
  SetActive(DescriptionText->Owner().Parent(), description.has_value());
  profileImage->LoadProfileImage(model->ImageUrl);
  profileImage->SetPlayerLevel(model->UserLevel);
  profileImage->SetPlayerVIPTier(model->UserVIPTier);
  if (ClickAnalytic* analytic = CTAButton->GetClickAnalytic()) analytic->Description = NameOf(model->Type);
  ShowState(*model);
}

void GenericFriendListItem::WakeStep() { CTAButton->ClickEvent += Relay(this, CTAClickedEvent); }

void CollectCasinoGiftItem::ShowState(const FriendListItemModel& row) {
  CTAButton->SetEnabledState(row.CanSelect);
  if (!row.CanSelect) DescriptionText->SetText(FriendListItemModel::CantCollectDescription);
}

void CollectHelpListItem::Describe(Description<CollectHelpListItem>& d) {
  d.Base<GenericFriendListItem>().Field("collectGiftButton", &CollectHelpListItem::collectGiftButton, Required);
}

// A second press would open a second dialog for the gift back, so this button does follow its row.
void CollectHelpListItem::ShowState(const FriendListItemModel& row) {
  using enum CollectGiftButtonSkin;
  collectGiftButton->SetButtonSkin(row.CanGiftBack() ? CollectAndGiftBack : Collect);
  collectGiftButton->SetEnabledState(row.CanSelect);
}

void SendHelpItem::Describe(Description<SendHelpItem>& d) {
  d.Base<GenericFriendListItem>().Field("cancelButton", &SendHelpItem::cancelButton, Required);
}

void SendHelpItem::ShowState(const FriendListItemModel& row) {
  CTAButton->SetEnabledState(row.CanSelect);
  cancelButton->SetEnabledState(row.CanSelect);
}

void SendHelpItem::WakeStep() {
  GenericFriendListItem::WakeStep();
  cancelButton->ClickEvent += Relay(this, CancelledEvent);
}

void InviteFriendItem::Describe(Description<InviteFriendItem>& d) {
  d.Base<GenericFriendListItem>().Field("toggle", &InviteFriendItem::toggle, Required);
}

void InviteFriendItem::ShowState(const FriendListItemModel& row) {
  CTAButton->SetEnabledState(row.CanSelect);
  toggle->SetInteractive(row.CanSelect);
  toggle->SetOn(row.Selected);
  if (!row.CanSelect) toggle->SetOn(false);
}

void InviteFriendItem::WakeStep() {
  GenericFriendListItem::WakeStep();
  toggle->ValueChangedEvent += {this, &InviteFriendItem::ToggleChangedHandler};
}

void InviteFriendItem::ToggleChangedHandler(bool on) {
  Model()->Selected = on;
  SelectedEvent();
}

void SendGiftItem::Describe(Description<SendGiftItem>& d) {
  d.Base<InviteFriendItem>()
      .Field("trophyIcon", &SendGiftItem::trophyIcon, Required)
      .Field("sendCaption", &SendGiftItem::sendCaption)
      .Field("sentCaption", &SendGiftItem::sentCaption);
}

void SendGiftItem::ShowState(const FriendListItemModel& row) {
  trophyIcon->SetRank(row.Index);
  SetActive(sendCaption, row.CanSelect);
  SetActive(sentCaption, !row.CanSelect);
  InviteFriendItem::ShowState(row);
}

}  // namespace Pelzo::Casino
