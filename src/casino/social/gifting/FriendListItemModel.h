#pragma once

#include <memory>

#include "host/network/messages/INetworkData.h"

namespace Pelzo::Casino {

/// The kinds of rows, in the order in which a list shows them.
enum class GiftListItemType {
  SendGift,
  CollectCasinoGift,
  CollectFriendGift,
  CollectInviteReward,
  CollectInviteAcceptedReward,
  InviteFriend,
  CollectHelp,
  SendHelp,
  AskForHelp,
};

std::string_view NameOf(GiftListItemType type);
/// The kind of row that a gift record makes. A record of an unknown "type" makes none.
std::optional<GiftListItemType> RowTypeOfGift(const INetworkData& gift);
bool IsInviteReward(std::optional<GiftListItemType> type);

/// One row of the gifting popup.
struct FriendListItemModel {
  static constexpr auto CantCollectDescription = "Come back tomorrow to collect more free coins on us.";

  static FriendListItemModel OfFriend(GiftListItemType type, const INetworkData& record);
  static FriendListItemModel OfGift(GiftListItemType type, const INetworkData& record);

  /// The line below the name, with tags.
  std::optional<std::string> Description() const;
  /// Whether it can be collected without the social network.
  bool NeedsNoFriends() const { return Type == GiftListItemType::CollectCasinoGift || IsInviteReward(Type); }
  /// Collecting help sends a gift back to the helper, unless they have had today's.
  bool CanGiftBack() const { return Helper && Helper->CanSelect; }

  GiftListItemType Type;
  /// The friend's id, or the gift's.
  std::string ItemId;
  std::string DisplayName;
  std::string ImageUrl;
  int UserLevel = 0;
  std::optional<std::string> UserVIPTier;
  std::int64_t Coins = 0;
  /// A friend's place in the server's list, from 1.
  int Index = 0;

  /// Whether its action is open to the player.
  bool CanSelect = true;
  /// Its box is ticked.
  bool Selected = false;
  /// For help: the helper's own row, if they are among the friends who play.
  std::shared_ptr<const FriendListItemModel> Helper;
};

/// A row is shared between its list and the view that shows it.
using FriendRow = std::shared_ptr<FriendListItemModel>;
using FriendRows = std::vector<FriendRow>;

}  // namespace Pelzo::Casino
