#include "sandbox/bonus/DailyBonus.h"

namespace Pelzo::Sandbox {

DailyBonus::DailyBonus(House& house, Friends& friends, Thanks& thanks)
    : house(house), friends(friends), thanks(thanks) {
  if (!rules.at("offered")) return;
  house.commands.Add({{"minigame/play/DailyBonusMinigame", {.play = {this, &DailyBonus::Play}}}});
  house.LoggedIn += {this, &DailyBonus::Invite};
  house.Ticked += {this, &DailyBonus::InviteAtMidnight};
}

// The event is not stored. The client acknowledges it when the wheel shows, and may end before it turns.
void DailyBonus::Invite(Call& call) {
  const int percent = thanks.PercentFor(call.player, Thanks::Wheel);
  house.memory.Keep(call.player, "dailyInvitation", {{"day", house.time.Today()}, {"percent", percent}});
  if (HasPlayedToday(call.player) || percent == 0) return;
  Json amounts = rules.at("wedges");
  for (Json& amount : amounts) amount = amount.get<std::int64_t>() * percent / 100;
  house.events.Push(call, {{"command", "TriggerDailyBonus"}, {"data", {{"wheelAmounts", amounts}}}});
}

void DailyBonus::InviteAtMidnight(Call& call) {
  if (At(house.memory.Recall(call.player, "dailyInvitation"), "day") != house.time.Today()) Invite(call);
}

// A client whose link was lost asks again, and gets the same result.
void DailyBonus::Play(Call& call) {
  if (!HasPlayedToday(call.player)) Spin(call);
  call.data["delivered"] = house.memory.Recall(call.player, "daily").at("delivered");
  call.data["player"] = house.players.CurrentRecord(call.player);
}

void DailyBonus::Spin(Call& call) {
  const Json last = house.memory.Recall(call.player, "daily");
  const std::int64_t today = house.time.Today();
  const int streak = 1 + (At(last, "day") == today - 1 ? last.value("streak", 0) : 0);
  const int spins = 1 + last.value("spins", 0);
  // As the wheel shows, whatever the player has won or lost since.
  const int percent = house.memory.Recall(call.player, "dailyInvitation").value("percent", 100);
  if (percent == 0) throw Refused("The player has not been invited.");
  const Json delivered = Draw(call, percent, streak, spins);
  thanks.Give(call.player, Thanks::Wheel, percent);
  house.memory.Keep(call.player, "daily",
                    {{"day", today}, {"streak", streak}, {"spins", spins}, {"delivered", delivered}});
  house.players.AddCoins(call.player, delivered["total"]);
  if (delivered["mysteryTotal"] == 0) return;
  call.Push({{"type", "NOTIFICATION"}, {"command", "DailyBonusMysteryHit"}, {"data", Json::object()}});
}

Json DailyBonus::Draw(Call& call, int percent, int streak, int spins) {
  const auto rule = [&](const char* name) { return rules.at(name).get<std::int64_t>(); };
  const auto coins = [&](const Json& amount) { return amount.get<std::int64_t>() * percent / 100; };
  const std::size_t wedge = house.random() % rules.at("wedges").size();
  const int playing = friends.CountOf(call.player);

  const std::int64_t forStreak = std::min<std::int64_t>(streak, rule("longestStreak")) * coins(rules["perStreakDay"]);
  const std::int64_t forFriends = std::min<std::int64_t>(playing, rule("mostFriends")) * coins(rules["perFriend"]);
  const std::int64_t mystery = spins % rule("mysteryEvery") == 0 ? coins(rules["mystery"]) : 0;
  const std::int64_t sum = coins(rules["wedges"][wedge]) + forStreak + forFriends + mystery;
  const std::int64_t total = house.WithVipExtra(call.player, "dailyBonusPercentExtra", sum);
  return {{"winningIndex", wedge},
          {"dailyStreak", streak},
          {"dailyStreakMax", rule("longestStreak")},
          {"dailyStreakTotal", forStreak},
          {"playingFriends", playing},
          {"playingFriendsEach", coins(rules["perFriend"])},
          {"playingFriendsTotal", forFriends},
          {"spinsToUnlockMystery", rule("mysteryEvery") - spins % rule("mysteryEvery")},
          {"mysteryTotal", mystery},
          {"vipLevel", TextAt(house.players.Record(call.player), "vipLevel")},
          {"vipBonusPercent", house.WithVipExtra(call.player, "dailyBonusPercentExtra", 100) - 100},
          {"vipTotal", total - sum},
          {"total", total},
          {"shareUrl", rules.at("shareUrl")}};
}

}  // namespace Pelzo::Sandbox
