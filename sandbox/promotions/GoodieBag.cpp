/*
 * Keeps a bag per player in memory under "goodieBag". A purchase opens or extends it, finished
 * rounds add to its balance, and a claim or a late tick pays it out and empties the record. An
 * empty record means closed, so handlers test for that before they ask for the time left.
 */
#include "sandbox/promotions/GoodieBag.h"

#include "sandbox/promotions/Sales.h"

namespace Pelzo::Sandbox {

GoodieBag::GoodieBag(House& house, Store& store, Calendar& calendar) : house(house), calendar(calendar) {
  house.commands.Add({{"account/goodie/reward", {.play = {this, &GoodieBag::Claim}, .playedOnce = true}}});
  store.Sold += {this, &GoodieBag::AddTime};
  house.RoundEnded += {this, &GoodieBag::Bank};
  house.Ticked += {this, &GoodieBag::PayIfForgotten};
}

// The bag must not be empty. Each purchase starts no earlier than the one before it ends, so the
// last one holds the end of the whole bag.
std::int64_t GoodieBag::TimeLeftIn(const Json& bag) const {
  return bag.at("purchases").back().at("expiryTime").get<std::int64_t>() - house.clock();
}

void GoodieBag::ComposeUpdate(Call& call, Json& data) {
  const Json promotion = calendar.Running(call.player, "GoodieBag");
  const Json bag = BagOf(call.player);
  // An open bag outlives the promotion, so the update falls silent only when both are gone.
  if (promotion.is_null() && bag.empty()) return;

  data = {{"topHudModule", terms.at("module")}, {"widgetPanel", terms.at("widget")}, {"purchases", Json::array()}};
  data.update(bag);
  if (!promotion.is_null()) data["expiryTime"] = promotion["expiryTime"];
}

void GoodieBag::AddTime(Call& call, const Offer& offer) {
  // The bag's own store counts even after the promotion has ended, any other purchase only while
  // it runs.
  if (!Sales::IsFrom(offer, TextAt(terms, "store.type")) && calendar.Running(call.player, "GoodieBag").is_null())
    return;

  Json bag = BagOf(call.player);
  // With 4 minutes left and 10 more bought, the bag ends 14 minutes from now. One that has run out
  // but is unpaid counts from now, not from its past end.
  const std::int64_t start = house.clock() + (bag.empty() ? 0 : std::max<std::int64_t>(TimeLeftIn(bag), 0));
  const Json& percent = At(terms, "store.product.goodieBagBonusPercent");
  bag["purchases"].push_back(
      {{"expiryTime", start + terms.at("minutes").get<int>() * Minute}, {"bonusPercent", percent}});
  // This does nothing when a balance exists, so only the first purchase adds the present.
  bag.emplace("goodieBagBalance", terms.at("present").get<std::int64_t>());
  house.memory.Keep(call.player, "goodieBag", bag);

  const Json news = {
      {"assetId", terms.at("activate")}, {"goodieBagBonus", percent}, {"numRewards", bag["purchases"].size()}};
  house.events.Push(call, {{"command", "TriggerPromoGoodieBagActivate"}, {"data", news}});
  update.PushIfChanged(call);
}

void GoodieBag::Bank(Call& call, const FinishedRound& round) {
  Json bag = BagOf(call.player);
  if (bag.empty() || TimeLeftIn(bag) <= 0) return;
  // Multiplies before it divides, and rounds down: 10 percent of 1,999 is 199. Further purchases
  // lengthen the time but do not raise the rate.
  const std::int64_t share = round.won * At(terms, "store.product.goodieBagBonusPercent").get<int>() / 100;
  bag["goodieBagBalance"] = bag.at("goodieBagBalance").get<std::int64_t>() + share;
  house.memory.Keep(call.player, "goodieBag", bag);
  update.PushIfChanged(call);
}

void GoodieBag::Claim(Call& call) {
  const Json bag = BagOf(call.player);
  if (bag.empty()) return;
  if (TimeLeftIn(bag) > EarlyClaim) throw Refused("The goodie bag is still open.");
  Pay(call, bag);
}

// A client claims only a bag that it has seen open, and not one that ran out while the player was away.
void GoodieBag::PayIfForgotten(Call& call) {
  if (const Json bag = BagOf(call.player); !bag.empty() && TimeLeftIn(bag) < -5'000) Pay(call, bag);
}

void GoodieBag::Pay(Call& call, const Json& bag) {
  // Closed before the award, so that a later claim or tick finds nothing to pay again. The balance
  // is still read from the caller's copy.
  house.memory.Keep(call.player, "goodieBag", Json::object());
  const Json reward = {{"assetId", terms.at("reward")}, {"coinReward", bag.at("goodieBagBalance")}};
  house.events.Award(call, bag["goodieBagBalance"], {{"command", "TriggerPromoGoodieBagReward"}, {"data", reward}});
  update.PushIfChanged(call);
}

}  // namespace Pelzo::Sandbox
