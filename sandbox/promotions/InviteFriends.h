#pragma once

#include "sandbox/promotions/Calendar.h"
#include "sandbox/social/Friends.h"

namespace Pelzo::Sandbox {

/// Pays "inviteReward", and ends, when "inviteTarget" invitations have been accepted while it ran.
class InviteFriends {
 public:
  InviteFriends(House& house, Calendar& calendar, Friends& friends);

 private:
  void Consider(Call& call, const Json& promotion, bool& applies);
  void Count(Call& call);

  House& house;
  Calendar& calendar;
  Friends& friends;
};

}  // namespace Pelzo::Sandbox
