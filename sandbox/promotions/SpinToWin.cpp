/*
 * Counts finished rounds while the promotion runs and awards a prize at every multiple of its
 * target. The "spinToWin" record holds all spins of the run, but only the stakes since the last
 * prize. The opening event and the progress update both derive their meter from that record.
 */
#include "sandbox/promotions/SpinToWin.h"

namespace Pelzo::Sandbox {
namespace {

constexpr auto SpinPrizeEvent = "TriggerPromoSpinToWinRewardPopup";

}  // namespace

SpinToWin::SpinToWin(House& house, Calendar& calendar) : house(house), calendar(calendar) {
  calendar.Started += {this, &SpinToWin::Reset};
  calendar.Opening += {this, &SpinToWin::Open};
  house.RoundEnded += {this, &SpinToWin::Count};
}

void SpinToWin::Reset(Call& call, const Json& promotion) {
  // Otherwise the spins and stakes of an earlier run would count towards the first prize of this
  // one.
  if (TextAt(promotion, "kind") == "SpinToWin")
    house.memory.Keep(call.player, "spinToWin", {{"spins", 0}, {"staked", 0}});
}

void SpinToWin::Open(Call& call, const Json& promotion, Json& data) {
  if (TextAt(promotion, "kind") == "SpinToWin") data.update(ProgressOf(call.player, promotion));
}

void SpinToWin::ComposeUpdate(Call& call, Json& data) {
  const Json promotion = calendar.Running(call.player, "SpinToWin");
  if (!promotion.is_null()) data = ProgressOf(call.player, promotion);
}

// The meter stays full until the player has seen its prize.
Json SpinToWin::ProgressOf(PlayerId player, const Json& promotion) {
  const int target = promotion.at("spins");
  const int spins = house.memory.Recall(player, "spinToWin").value("spins", 0);
  // Zero is a multiple of the target too, so a run without spins must be ruled out.
  const bool isFull = spins > 0 && spins % target == 0 && house.events.IsStored(player, SpinPrizeEvent);
  // With a target of 50 and 100 spins, a stored prize event gives 1 win and 50 spins, a full bar.
  // Once it is gone, the same 100 spins give 2 wins and 0 spins.
  const int winCount = spins / target - (isFull ? 1 : 0);
  const int spinCount = spins - winCount * target;
  return {{"panelAssetId", promotion.at("widget")},
          {"endedAssetId", promotion.at("ended")},
          {"expiryTime", promotion["expiryTime"]},
          {"spinTarget", target},
          {"spinCount", spinCount},
          {"winCount", winCount},
          {"progressBar", static_cast<double>(spinCount) / target}};
}

void SpinToWin::Count(Call& call, const FinishedRound& round) {
  const Json promotion = calendar.Running(call.player, "SpinToWin");
  if (promotion.is_null()) return;
  const int target = promotion.at("spins");
  const Json kept = house.memory.Recall(call.player, "spinToWin");
  const int spins = kept.value("spins", 0) + 1;
  const std::int64_t staked = kept.value("staked", std::int64_t{0}) + round.wager;

  const bool wins = spins % target == 0;
  // Only the stakes start again. The spins go on, as the number of wins is worked out from them.
  house.memory.Keep(call.player, "spinToWin", {{"spins", spins}, {"staked", wins ? 0 : staked}});
  // Includes this round's wager. With 1,000 coins and 2 percent of 30,000 staked, the prize is
  // 1,600.
  const std::int64_t ofStakes = staked * promotion.at("percentOfStakes").get<int>() / 100;
  if (wins) Reward(call, promotion, spins / target, promotion.at("coins").get<std::int64_t>() + ofStakes);
  // Must come before the promotion is ended, as the update composes nothing once none is running.
  update.PushIfChanged(call);
  if (wins && !promotion.at("repeatable")) calendar.End(call.player, "SpinToWin");
}

void SpinToWin::Reward(Call& call, const Json& promotion, int winCount, std::int64_t coins) {
  if (promotion.contains("achieved")) {
    const Json news = {{"assetId", promotion["achieved"]}, {"winCount", winCount}};
    house.events.Push(call, {{"command", "TriggerPromoSpinToWinAchievedPopup"}, {"data", news}});
  }
  // What the sample says stays, except for the keys that are set here.
  Json prize = house.Sample("events/TriggerPromoSpinToWinRewardPopup");
  prize["data"].update({{"assetId", promotion.at("reward")},
                        {"repeatable", promotion.at("repeatable")},
                        {"winCount", winCount},
                        {"spinReward", coins}});
  house.events.Award(call, coins, prize);
}

}  // namespace Pelzo::Sandbox
