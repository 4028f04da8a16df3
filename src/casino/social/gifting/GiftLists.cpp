#include "casino/social/gifting/GiftLists.h"

#include <algorithm>

namespace Pelzo::Casino {
namespace {

FriendRow NewRow(FriendListItemModel row) { return std::make_shared<FriendListItemModel>(std::move(row)); }

bool IsHelp(GiftListItemType type) {
  return type == GiftListItemType::CollectHelp || type == GiftListItemType::SendHelp;
}

/// Behind the rows of its own kind, which so keep the order of their arrival.
void InsertByType(FriendRows& rows, FriendListItemModel row) {
  const auto place = std::ranges::upper_bound(rows, row.Type, {}, &FriendListItemModel::Type);
  rows.insert(place, NewRow(std::move(row)));
}

std::vector<std::string> IdsInResults(const INetworkData& data, std::string_view key, bool success = true) {
  std::vector<std::string> ids;
  for (const INetworkData& result : data["results"]) {
    // The empty id is that of the emptied casino row, which is sent along when all are collected.
    if (result.Bool("success") == success && !result.Text(key).empty()) ids.push_back(result.Text(key));
  }
  return ids;
}

}  // namespace

GiftLists::GiftLists() {
  collectGiftList.push_back(NewRow(
      {.Type = GiftListItemType::CollectCasinoGift, .DisplayName = "Tumbo Slots Tumbo Casino", .CanSelect = false}));
}

void GiftLists::ParseGifting(const INetworkData& gifting) {
  gifting.Read("maxCollectsPerDay", giftsCollectedLimit);
  ParseAllowance(gifting);
  if (gifting["playingFriends"]) ParsePlayingFriendsData(gifting["playingFriends"]);
  if (gifting["gifts"]) collectGiftList.resize(1);
  for (const INetworkData& gift : gifting["gifts"]) ParseCollectGiftData(gift);
  if (gifting.Try<int>("numCasinoGifts") == 0) EmptyCasinoRow();
}

void GiftLists::ParseCollectGiftData(const INetworkData& gift) {
  using enum GiftListItemType;
  const auto type = RowTypeOfGift(gift);
  if (!type) return;
  auto row = FriendListItemModel::OfGift(*type, gift);
  row.CanSelect = IsOffered(*type);
  if (type == CollectHelp) row.Helper = Find(sendGiftList, gift.Text("fromFbId"));

  FriendRows& list = IsHelp(*type) ? helpList : collectGiftList;
  if (type == CollectCasinoGift) {
    CasinoRow() = std::move(row);
  } else if (!Find(list, row.ItemId)) {
    InsertByType(list, std::move(row));
  }
}

void GiftLists::ParseAskForHelpResponse(const INetworkData& data) {
  for (const std::string& id : IdsInResults(data, "fbId")) Remove(helpList, id);
}

void GiftLists::ParseCollectGiftResponse(const INetworkData& data) {
  ParseAllowance(data);
  for (const std::string& id : IdsInResults(data, "giftId")) {
    if (id == CasinoRow().ItemId) EmptyCasinoRow();
    Remove(collectGiftList, id);
    Remove(helpList, id);
  }
  for (const std::string& id : IdsInResults(data, "giftId", false)) {
    for (const FriendRow& row : {Find(collectGiftList, id), Find(helpList, id)}) {
      if (row) row->CanSelect = true;
    }
  }
}

void GiftLists::ParseSendGiftResponse(const INetworkData& data) {
  for (const std::string& id : IdsInResults(data, "fbId")) {
    if (const FriendRow row = Find(sendGiftList, id)) row->CanSelect = row->Selected = false;
  }
}

void GiftLists::ParseSendHelpResponse(const INetworkData& data) {
  for (const std::string& id : IdsInResults(data, "giftId")) Remove(helpList, id);
}

void GiftLists::ReopenGifts() {
  for (const FriendRows* list : {&collectGiftList, &helpList}) {
    for (const FriendRow& row : *list) row->CanSelect |= !row->ItemId.empty() && IsOffered(row->Type);
  }
}

void GiftLists::ForgetFriends() {
  LeaveFriendsOut(collectGiftList);
  helpList.clear();
  sendGiftList.clear();
}

void GiftLists::LeaveFriendsOut(FriendRows& rows) {
  std::erase_if(rows, [](const FriendRow& row) { return !row->NeedsNoFriends(); });
}

FriendRow GiftLists::Find(const FriendRows& rows, std::string_view id) {
  const auto found = std::ranges::find(rows, id, &FriendListItemModel::ItemId);
  return found == rows.end() ? nullptr : *found;
}

void GiftLists::Remove(FriendRows& rows, std::string_view id) {
  std::erase_if(rows, [id](const FriendRow& row) { return row->ItemId == id; });
}

void GiftLists::ParsePlayingFriendsData(const INetworkData& friendList) {
  sendGiftList.clear();
  helpList.clear();
  for (const INetworkData& record : friendList) {
    auto& row = *sendGiftList.emplace_back(NewRow(FriendListItemModel::OfFriend(GiftListItemType::SendGift, record)));
    row.CanSelect = record.Bool("canGift");
    row.Index = static_cast<int>(sendGiftList.size());
    if (!record.Bool("canAskForHelp")) continue;
    helpList.push_back(NewRow(FriendListItemModel::OfFriend(GiftListItemType::AskForHelp, record)));
  }
}

// Beyond the day's limit, a friend's help can still be tried, as their gifts can. The server decides.
bool GiftLists::IsOffered(GiftListItemType type) const {
  return IsHelp(type) || IsInviteReward(type) || giftsCollected < giftsCollectedLimit;
}

void GiftLists::ParseAllowance(const INetworkData& data) {
  if (const auto allowed = data.Try<int>("numAllowedToCollect")) giftsCollected = giftsCollectedLimit - *allowed;
}

void GiftLists::EmptyCasinoRow() {
  CasinoRow().Coins = 0;
  CasinoRow().CanSelect = false;
  CasinoRow().ItemId.clear();
}

}  // namespace Pelzo::Casino
