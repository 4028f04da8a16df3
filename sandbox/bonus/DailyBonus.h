#pragma once

#include "sandbox/social/Friends.h"

namespace Pelzo::Sandbox {

/// One spin of a wheel each day, with extras for a streak of days, for friends, for every fifth spin and for the tier.
class DailyBonus {
 public:
  DailyBonus(House& house, Friends& friends, Thanks& thanks);

 private:
  bool HasPlayedToday(PlayerId player) { return At(house.memory.Recall(player, "daily"), "day") == house.time.Today(); }

  void Invite(Call& call);
  void InviteAtMidnight(Call& call);
  void Play(Call& call);
  void Spin(Call& call);
  /// The reply's "delivered".
  Json Draw(Call& call, int percent, int streak, int spins);

  House& house;
  Friends& friends;
  Thanks& thanks;
  const Json& rules = house.rules.at("daily");
};

}  // namespace Pelzo::Sandbox
