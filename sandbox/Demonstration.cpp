#include "sandbox/Demonstration.h"

#include <nlohmann/json.hpp>

#include "sandbox/Samples.h"

namespace Pelzo::Sandbox {

std::multimap<std::int64_t, Json> Demonstration(std::int64_t now) {
  const Json offer = Sample("events/FreeCoinsOffer");

  const Json sale = Sample("events/TriggerSalePopup");
  Json betterSale = sale;
  betterSale["requestId"] = betterSale["passThrough"]["eventId"] = "better-sale";
  betterSale["data"]["promoText"] = "300% more on every package!";

  const std::int64_t end = now + 60'000;
  Json promotion = Sample("events/TriggerPromoSpinToWinProgressPopup");
  promotion["data"]["expiryTime"] = end;
  // The client notices the end only when a message reaches its model, and the replies to pings never do.
  const Json anyUpdate = Sample("pushes/StoreInventoryUpdate");

  return {{now, offer}, {now, offer}, {now, sale}, {now, betterSale}, {now, promotion}, {end + 1000, anyUpdate}};
}

}  // namespace Pelzo::Sandbox
