#pragma once

#include "casino/social/gifting/FriendListItemModel.h"
#include "toolkit/controls/RecyclingList.h"

namespace Pelzo::Casino {

/// The gifting popup's list, with a template for each kind of row. It reports what the player does with a row's id.
class GiftingScrollList : public RecyclingList {
 public:
  using Id = const std::string&;

  static void Describe(Description<GiftingScrollList>& d);

  Event<Id> AskForHelpEvent;
  Event<Id> CollectGiftEvent;
  Event<Id> SendGiftEvent;
  /// With false, the request is declined.
  Event<Id, bool> SendHelpEvent;
  Event<Id> SendInviteEvent;
  Event<> ItemSelectionsChangedEvent;
  Event<> EndOfListReachedEvent;

  /// Shows these rows, from the first.
  void SetData(FriendRows newRows);
  /// Whether any finger has come down on a row that still shows.
  bool IsTouched() const;

 private:
  Template<UiRect> TemplateOfRow(int index) const override;
  void RowCreated(Object& view) override;
  void FillRow(Object& view, int index) override;

  /// It takes a share in the row, which a listener may remove from its list.
  void ListItemCTAClickedHandler(FriendRow row);

  Template<UiRect> SendGiftTemplate;
  Template<UiRect> CollectCasinoGiftTemplate;
  Template<UiRect> CollectFriendGiftTemplate;
  Template<UiRect> CollectInviteRewardTemplate;
  Template<UiRect> CollectInviteAcceptedRewardTemplate;
  Template<UiRect> InviteFriendTemplate;
  Template<UiRect> CollectHelpTemplate;
  Template<UiRect> SendHelpTemplate;
  Template<UiRect> AskForHelpTemplate;
  FriendRows data;
};

}  // namespace Pelzo::Casino
