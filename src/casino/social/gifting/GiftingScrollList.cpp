#include "casino/social/gifting/GiftingScrollList.h"

#include "casino/social/gifting/FriendListItems.h"
#include "runtime/base/Relay.h"
#include "runtime/core/Object.h"
#include "runtime/pointer/Pointer.h"

namespace Pelzo::Casino {

PELZO_REGISTER(GiftingScrollList);

void GiftingScrollList::Describe(Description<GiftingScrollList>& d) {
  using Self = GiftingScrollList;
  d.Base<RecyclingList>()
      .Field("SendGiftTemplate", &Self::SendGiftTemplate, Required)
      .Field("CollectCasinoGiftTemplate", &Self::CollectCasinoGiftTemplate, Required)
      .Field("CollectFriendGiftTemplate", &Self::CollectFriendGiftTemplate, Required)
      .Field("CollectInviteRewardTemplate", &Self::CollectInviteRewardTemplate, Required)
      .Field("CollectInviteAcceptedRewardTemplate", &Self::CollectInviteAcceptedRewardTemplate, Required)
      .Field("InviteFriendTemplate", &Self::InviteFriendTemplate, Required)
      .Field("CollectHelpTemplate", &Self::CollectHelpTemplate, Required)
      .Field("SendHelpTemplate", &Self::SendHelpTemplate, Required)
      .Field("AskForHelpTemplate", &Self::AskForHelpTemplate, Required);
}

void GiftingScrollList::SetData(FriendRows newRows) {
  // Emptying it first takes it to the top, so no row is filled that will not be seen.
  ResetRows(0);
  data = std::move(newRows);
  ResetRows(static_cast<int>(data.size()));
}

bool GiftingScrollList::IsTouched() const {
  return std::ranges::any_of(Pointer::Instance().Presses(), [this](const PointerState& press) {
    const Object* pressed = press.hitAtPress.Get();
    return pressed && pressed->IsActiveInHierarchy() && pressed->FindInParents<GiftingScrollList>() == this;
  });
}

Template<UiRect> GiftingScrollList::TemplateOfRow(int index) const {
  // In the order of the enumeration.
  const Template<UiRect>* const looks[] = {&SendGiftTemplate,
                                           &CollectCasinoGiftTemplate,
                                           &CollectFriendGiftTemplate,
                                           &CollectInviteRewardTemplate,
                                           &CollectInviteAcceptedRewardTemplate,
                                           &InviteFriendTemplate,
                                           &CollectHelpTemplate,
                                           &SendHelpTemplate,
                                           &AskForHelpTemplate};
  return *looks[static_cast<int>(data[index]->Type)];
}

void GiftingScrollList::RowCreated(Object& view) {
  GenericFriendListItem& item = *Ref(view.Find<GenericFriendListItem>());
  item.CTAClickedEvent += {this, [this, &item] { ListItemCTAClickedHandler(item.Model()); }};
  item.CancelledEvent += {this, [this, &item] { SendHelpEvent(std::string(item.Model()->ItemId), false); }};
  item.SelectedEvent += Relay(this, ItemSelectionsChangedEvent);
}

void GiftingScrollList::FillRow(Object& view, int index) {
  view.Find<GenericFriendListItem>()->UpdateViews(data[index]);
  if (index == RowCount() - 1) EndOfListReachedEvent();
}

void GiftingScrollList::ListItemCTAClickedHandler(FriendRow row) {
  // clang-format off
  switch (row->Type) {
    case GiftListItemType::SendGift:     return SendGiftEvent(row->ItemId);
    case GiftListItemType::InviteFriend: return SendInviteEvent(row->ItemId);
    case GiftListItemType::SendHelp:     return SendHelpEvent(row->ItemId, true);
    case GiftListItemType::AskForHelp:   return AskForHelpEvent(row->ItemId);
    default:                             return CollectGiftEvent(row->ItemId);
  }
  // clang-format on
}

}  // namespace Pelzo::Casino
