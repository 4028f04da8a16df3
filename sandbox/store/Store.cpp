#include "sandbox/store/Store.h"

namespace Pelzo::Sandbox {

Store::Store(House& house) : offers(house), house(house) {
  house.database.Run("CREATE TABLE IF NOT EXISTS receipts (id TEXT PRIMARY KEY)");
  house.commands.Add({{"ecommerce/validate/receipt", {.play = {this, &Store::ValidateReceipt}, .hasReply = false}}});
  house.LoggedIn += {this, &Store::ListProducts};
}

std::vector<Offer> Store::Packages(PlayerId player) {
  std::vector<Offer> packages;
  for (const Json& package : packageRules) {
    const std::int64_t coins = house.WithVipExtra(player, "coinPackagePercentExtra", package.at("coins"));
    packages.push_back({.id = package.at("id"), .price = package.at("price"), .coins = coins});
  }
  return packages;
}

Json Store::Shelf(PlayerId player, const std::string& type, const std::vector<Offer>& packages) {
  Json inventory = Json::array();
  for (std::size_t i = 0; i < packages.size(); ++i) {
    inventory.push_back(offers.Make(player, packages[i]));
    if (packageRules[i].contains("valueFlag")) inventory.back()["valueFlag"] = packageRules[i]["valueFlag"];
  }
  return {{"type", type}, {"isSaleOn", false}, {"inventory", inventory}};
}

// The client asks the platform's store for any other product when it is bought.
void Store::ListProducts(Call& call) {
  call.data["inventory"] = Shelf(call.player, "Default", Packages(call.player))["inventory"];
}

void Store::ComposeUpdate(Call& call, Json& data) {
  const Json usual = Shelf(call.player, "Default", Packages(call.player));
  data = {{"coinStore", usual}, {"coinStoreDefault", usual}};
  Stocked(call, data);
}

// A receipt that comes again is still good, so that the client can finish its purchase, but delivers nothing.
void Store::ValidateReceipt(Call& call) {
  const std::string productId = call.Text("productId");
  const Json receipt = ParseObject(TextAt(call.params, "receipt"));
  const auto offer = OfferPaidFor(call.player, productId, receipt);

  Json verdict = house.Sample(offer ? "pushes/PurchaseValidationSuccess" : "pushes/PurchaseValidationFailure");
  verdict["data"]["productId"] = productId;
  call.Push(verdict);
  if (offer && Redeem(TextAt(receipt, "transactionId"))) Deliver(call, *offer);
}

void Store::Deliver(Call& call, const Offer& offer) {
  const std::int64_t coins = offer.coins + offer.extraCoins;
  house.players.AddCoins(call.player, coins);
  house.players.AddVipPoints(call.player, offers.VipPointsFor(call.player, offer));
  house.events.StoreAndPush(call, {{"command", offer.event}, {"data", {{"delivered", {{"coins", coins}}}}}});
  Sold(call, offer);
  update.PushIfChanged(call);
}

std::optional<Offer> Store::OfferPaidFor(PlayerId player, const std::string& productId, const Json& receipt) {
  if (TextAt(receipt, "store") != "desktop" || TextAt(receipt, "transactionId").empty()) return std::nullopt;
  const auto offer = offers.Find(player, productId);
  return offer && Offers::StoreIdOf(*offer) == TextAt(receipt, "storeId") ? offer : std::nullopt;
}

bool Store::Redeem(const std::string& transactionId) {
  return !house.database.Run("INSERT OR IGNORE INTO receipts VALUES (?) RETURNING 1", {transactionId}).empty();
}

}  // namespace Pelzo::Sandbox
