/*
 * Owes a player the coins of each package bought from one store, and pays them after midnight. The
 * debt lies in the player's memory as "secondHelping", with its sum and due time. Promise adds to
 * it at a sale, and PayIfDue settles it at a tick or before the next promise.
 */
#include "sandbox/promotions/BuyOneGetOne.h"

#include "sandbox/promotions/Sales.h"

namespace Pelzo::Sandbox {

BuyOneGetOne::BuyOneGetOne(House& house, Store& store, Calendar& calendar)
    : house(house), terms(calendar.TermsOf("BuyOneGetOne")) {
  store.Sold += {this, &BuyOneGetOne::Promise};
  house.Ticked += {this, &BuyOneGetOne::PayIfDue};
}

void BuyOneGetOne::Promise(Call& call, const Offer& offer) {
  if (!Sales::IsFrom(offer, TextAt(terms, "store.type"))) return;
  // A debt already due is paid first, or the new due time would put it off by another day.
  PayIfDue(call);
  const std::int64_t owed = house.memory.Recall(call.player, "secondHelping").value("coins", std::int64_t{0});
  // Purchases before the same midnight add up: 1000 owed and 500 bought make 1500.
  house.memory.Keep(call.player, "secondHelping",
                    {{"coins", owed + offer.coins}, {"due", MidnightAfter(house.clock())}});

  const Json news = {{"assetId", terms.at("congrats")}, {"coinsTomorrow", owed + offer.coins}};
  house.events.Push(call, {{"command", "TriggerPromoBOGOPurchasePopup"}, {"data", news}});
}

void BuyOneGetOne::PayIfDue(Call& call) {
  const Json promise = house.memory.Recall(call.player, "secondHelping");
  if (promise.empty() || house.clock() < promise.at("due")) return;
  // The debt is cleared before the award, so a later tick finds nothing. The coins are still in
  // the local copy.
  house.memory.Keep(call.player, "secondHelping", Json::object());
  const Json reward = {{"assetId", terms.at("reward")}, {"coins", promise.at("coins")}};
  house.events.Award(call, promise["coins"], {{"command", "TriggerPromoBOGORewardPopup"}, {"data", reward}});
}

}  // namespace Pelzo::Sandbox
