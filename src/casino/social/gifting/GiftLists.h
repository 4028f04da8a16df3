#pragma once

#include "casino/social/gifting/FriendListItemModel.h"

namespace Pelzo::Casino {

/// What the gifting popup knows: its three lists and the day's count, as the server's messages leave them.
class GiftLists {
 public:
  GiftLists();

  /// The casino's row is always its first, and is emptied in place of being removed.
  FriendRows collectGiftList;
  FriendRows helpList;
  /// In the server's order.
  FriendRows sendGiftList;
  int giftsCollected = 0;
  int giftsCollectedLimit = 0;

  /// Takes the "gifting" of any message.
  void ParseGifting(const INetworkData& gifting);
  /// Takes one gift record, unless it is known already.
  void ParseCollectGiftData(const INetworkData& gift);

  // Each takes the "data" of a reply.
  void ParseAskForHelpResponse(const INetworkData& data);
  void ParseCollectGiftResponse(const INetworkData& data);
  void ParseSendGiftResponse(const INetworkData& data);
  void ParseSendHelpResponse(const INetworkData& data);
  /// A request was refused as a whole, so the rows that waited for its results are offered again.
  void ReopenGifts();

  /// Keeps what can be collected without them.
  void ForgetFriends();
  static void LeaveFriendsOut(FriendRows& rows);

  /// Null when the list has none with that id.
  static FriendRow Find(const FriendRows& rows, std::string_view id);
  static void Remove(FriendRows& rows, std::string_view id);

 private:
  void ParsePlayingFriendsData(const INetworkData& friendList);
  /// Whether a gift that arrives now is open to the player.
  bool IsOffered(GiftListItemType type) const;
  void ParseAllowance(const INetworkData& data);
  void EmptyCasinoRow();
  FriendListItemModel& CasinoRow() const { return *collectGiftList.front(); }
};

}  // namespace Pelzo::Casino
