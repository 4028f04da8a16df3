#pragma once

#include "model/events/EventQueue.h"
#include "model/player/PlayerModel.h"
#include "model/player/VipRewardsModel.h"
#include "model/promo/ExpiringPromoModel.h"
#include "model/store/InventoryModel.h"

namespace Pelzo::Casino {

/// All that the casino model keeps of one player. It is replaced as a whole when another logs in, so nothing in it can
/// outlast its player.
struct PlayerState {
  /// The popups and screens that wait for the lobby to be idle.
  EventQueue Events;
  /// Coins that the running game keeps out of the shown balance until it has presented them.
  std::int64_t CoinsWitheldByGame = 0;

 protected:
  std::optional<PlayerModel> player;
  std::optional<VipRewardsModel> vipRewards;
  InventoryModel inventory;
  /// Whether they want their wins shared.
  bool shareFlag = false;
  // The running promotions.
  std::shared_ptr<PromoSpinToWinModel> spinToWin;
  std::shared_ptr<PromoInviteFriendsModel> inviteFriends;
  /// Those whose end is looked for after every message.
  std::vector<std::shared_ptr<ExpiringPromoModel>> expiringPromos;
};

}  // namespace Pelzo::Casino
