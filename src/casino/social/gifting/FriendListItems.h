#pragma once

#include "casino/social/gifting/FriendListItemModel.h"
#include "toolkit/buttons/CollectGiftButton.h"
#include "toolkit/controls/PlainToggle.h"
#include "toolkit/widgets/ProfileImage.h"
#include "toolkit/widgets/TrophyIcon.h"

// The views of the gifting popup's rows. Each stands at the root of a row's template, and shows one row after another.
namespace Pelzo::Casino {

/// A picture, a name, details and a button. That stays enabled, as the server decides what it does.
class GenericFriendListItem : public Component {
 public:
  static void Describe(Description<GenericFriendListItem>& d);

  Event<> CTAClickedEvent;
  Event<> CancelledEvent;
  /// The tick has changed, by the player's hand or with the row.
  Event<> SelectedEvent;

  const FriendRow& Model() const { return model; }
  void UpdateViews(FriendRow row);

 protected:
  /// What a kind of view shows besides.
  virtual void ShowState(const FriendListItemModel&) {}
  void WakeStep() override;

  Ref<Pressable> CTAButton;
  /// Its parent is hidden for a row without details.
  Ref<Label> DescriptionText;

 private:
  Ref<Label> DisplayNameText;
  Ref<ProfileImage> profileImage;
  FriendRow model;
};

class CollectCasinoGiftItem : public GenericFriendListItem {
 private:
  void ShowState(const FriendListItemModel& row) override;
};

class CollectHelpListItem : public GenericFriendListItem {
 public:
  static void Describe(Description<CollectHelpListItem>& d);

 private:
  void ShowState(const FriendListItemModel& row) override;

  Ref<CollectGiftButton> collectGiftButton;
};

class SendHelpItem : public GenericFriendListItem {
 public:
  static void Describe(Description<SendHelpItem>& d);

 private:
  void ShowState(const FriendListItemModel& row) override;
  void WakeStep() override;

  Ref<Pressable> cancelButton;
};

/// A friend who can be ticked.
class InviteFriendItem : public GenericFriendListItem {
 public:
  static void Describe(Description<InviteFriendItem>& d);

 protected:
  void ShowState(const FriendListItemModel& row) override;
  void WakeStep() override;

 private:
  void ToggleChangedHandler(bool on);

  Ref<PlainToggle> toggle;
};

/// The same, with a trophy for the first three friends.
class SendGiftItem : public InviteFriendItem {
 public:
  static void Describe(Description<SendGiftItem>& d);

 private:
  void ShowState(const FriendListItemModel& row) override;

  Ref<TrophyIcon> trophyIcon;
  /// The button's words before the day's gift, and after it.
  Ref<Object> sendCaption, sentCaption;
};

}  // namespace Pelzo::Casino
