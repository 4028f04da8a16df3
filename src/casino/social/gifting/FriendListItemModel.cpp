#include "casino/social/gifting/FriendListItemModel.h"

#include <algorithm>

#include "model/CoinUtils.h"
#include "model/utils/CasinoUtils.h"

namespace Pelzo::Casino {
namespace {

struct RowKind {
  std::string_view name;
  /// The "type" of the gift records that make such a row.
  std::string_view giftType;
  std::string_view description;
};

constexpr std::string_view SentCoins = R"(Sent you <sprite name="Coin">$Coins free coins!)";

/// In the order of the enumeration.
constexpr RowKind RowKinds[] = {
    {"SendGift", "", "$Rank"},
    {"CollectCasinoGift", "CasinoGift", SentCoins},
    {"CollectFriendGift", "Gift", SentCoins},
    {"CollectInviteReward", "Invite", "Invited you to play!"},
    {"CollectInviteAcceptedReward", "InviteAccepted", "Accepted your invite!"},
    {"InviteFriend", "", ""},
    {"CollectHelp", "HelpGift", R"(Helped you with <sprite name="Coin">$Coins free coins!)"},
    {"SendHelp", "HelpRequest", "Needs your help! Send free coins!"},
    {"AskForHelp", "", ""},
};

const RowKind& KindOf(GiftListItemType type) { return RowKinds[static_cast<int>(type)]; }

}  // namespace

std::string_view NameOf(GiftListItemType type) { return KindOf(type).name; }

std::optional<GiftListItemType> RowTypeOfGift(const INetworkData& gift) {
  const std::string type = gift.Text("type");
  const auto found = std::ranges::find(RowKinds, type, &RowKind::giftType);
  if (type.empty() || found == std::end(RowKinds)) return std::nullopt;
  return static_cast<GiftListItemType>(found - RowKinds);
}

bool IsInviteReward(std::optional<GiftListItemType> type) {
  return type == GiftListItemType::CollectInviteReward || type == GiftListItemType::CollectInviteAcceptedReward;
}

FriendListItemModel FriendListItemModel::OfFriend(GiftListItemType type, const INetworkData& record) {
  return {.Type = type,
          .ItemId = record.Text("fbId"),
          .DisplayName = record.Text("name"),
          .ImageUrl = record.Text("avatarUrl"),
          .UserLevel = record.Int("level"),
          .UserVIPTier = record.Try<std::string>("vipLevel")};
}

FriendListItemModel FriendListItemModel::OfGift(GiftListItemType type, const INetworkData& record) {
  FriendListItemModel row{
      .Type = type, .ItemId = record.Text("id"), .DisplayName = record.Text("fromName"), .Coins = record.Long("coins")};
  if (type == GiftListItemType::CollectCasinoGift) return row;
  row.ImageUrl = record.Text("fromAvatarUrl");
  row.UserLevel = record.Int("level");
  row.UserVIPTier = record.Try<std::string>("vipLevel");
  return row;
}

std::optional<std::string> FriendListItemModel::Description() const {
  const std::string_view pattern = KindOf(Type).description;
  if (pattern.empty()) return std::nullopt;
  return FillPattern(pattern, {{"$Coins", CoinUtils::ConvertNumberToCoinString(Coins)},
                               {"$Rank", CasinoUtils::ConvertNumberToRankString(Index)}});
}

}  // namespace Pelzo::Casino
