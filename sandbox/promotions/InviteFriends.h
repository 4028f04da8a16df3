#pragma once

#include "sandbox/promotions/Calendar.h"

namespace Pelzo::Sandbox {

/// Pays "inviteReward", and ends, when "inviteTarget" invitations have been accepted while it ran.
class InviteFriends {
 public:
  InviteFriends(House& house, Calendar& calendar);

 private:
  void Count(Call& call);

  House& house;
  Calendar& calendar;
};

}  // namespace Pelzo::Sandbox
