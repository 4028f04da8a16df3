/*
 * Counts accepted invitations in the player's memory and awards the prize at the target. It also
 * keeps the calendar from starting a run for which the player has too few newcomers.
 */
#include "sandbox/promotions/InviteFriends.h"

namespace Pelzo::Sandbox {

InviteFriends::InviteFriends(House& house, Calendar& calendar, Friends& friends)
    : house(house), calendar(calendar), friends(friends) {
  calendar.Considered += {this, &InviteFriends::Consider};
  house.InvitationAccepted += {this, &InviteFriends::Count};
}

void InviteFriends::Consider(Call& call, const Json& promotion, bool& applies) {
  if (TextAt(promotion, "kind") != "InviteFriends") return;
  if (friends.NewcomersFor(call.player) < promotion.at("inviteTarget")) applies = false;
}

void InviteFriends::Count(Call& call) {
  const Json promotion = calendar.Running(call.player, "InviteFriends");
  if (promotion.is_null()) return;
  const Json earlier = house.memory.Recall(call.player, "inviteFriends");
  // The expiry time tells one run from another: a count kept with a different "until" is from an
  // earlier run, so this invitation is number 1 again.
  const int count = 1 + (At(earlier, "until") == promotion["expiryTime"] ? earlier.value("count", 0) : 0);
  house.memory.Keep(call.player, "inviteFriends", {{"count", count}, {"until", promotion["expiryTime"]}});
  if (count < promotion.at("inviteTarget")) return;

  // Ended before the award, so that a further invitation finds nothing running.
  calendar.End(call.player, "InviteFriends");
  const Json reward = {{"assetId", promotion.at("reward")}, {"inviteReward", promotion.at("inviteReward")}};
  house.events.Award(call, promotion["inviteReward"],
                     {{"command", "TriggerPromoInviteFriendsRewardPopup"}, {"data", reward}});
}

}  // namespace Pelzo::Sandbox
