#include "sandbox/store/Store.h"

namespace Pelzo::Sandbox {

Store::Store(House& house) : house(house) {
  house.database.Run("CREATE TABLE IF NOT EXISTS receipts (id TEXT PRIMARY KEY)");
  house.commands.Add({
      {"ecommerce/validate/receipt", {.play = {this, &Store::ValidateReceipt}, .hasReply = false}},
      {"account/goodie/reward", {.playedOnce = true}},
  });
  house.LoggedIn += {this, &Store::Offer};
}

void Store::Offer(Call& call) {
  call.data["inventory"] = ProductsOnSale();
  call.Push(house.Sample("pushes/StoreInventoryUpdate"));
}

// A receipt that comes again is still good, so that the client can finish its purchase, but delivers nothing.
void Store::ValidateReceipt(Call& call) {
  const std::string productId = call.Text("productId");
  const Json receipt = ParseObject(TextAt(call.params, "receipt"));
  const Json product = ProductPaidFor(productId, receipt);

  Json verdict =
      house.Sample(product.is_null() ? "pushes/PurchaseValidationFailure" : "pushes/PurchaseValidationSuccess");
  verdict["data"]["productId"] = productId;
  call.Push(verdict);
  if (product.is_null() || !Redeem(TextAt(receipt, "transactionId"))) return;

  const std::int64_t coins = At(product, "deliverables.Coins.totalAmount");
  house.players.AddCoins(call.player, coins);
  house.events.StoreAndPush(call, {{"command", "PurchaseCoins"}, {"data", {{"delivered", {{"coins", coins}}}}}});
}

Json Store::ProductsOnSale() const {
  return At(house.Sample("pushes/StoreInventoryUpdate"), "data.coinStore.inventory");
}

Json Store::ProductPaidFor(const std::string& productId, const Json& receipt) const {
  if (TextAt(receipt, "store") != "desktop" || TextAt(receipt, "transactionId").empty()) return {};
  for (const Json& product : ProductsOnSale()) {
    if (product["id"] == productId && product["storeId"] == At(receipt, "storeId")) return product;
  }
  return {};
}

bool Store::Redeem(const std::string& transactionId) {
  return !house.database.Run("INSERT OR IGNORE INTO receipts VALUES (?) RETURNING 1", {transactionId}).empty();
}

}  // namespace Pelzo::Sandbox
