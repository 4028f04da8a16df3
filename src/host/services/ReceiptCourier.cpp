#include "host/services/ReceiptCourier.h"

#include "host/services/ServiceRequests.h"

namespace Pelzo {

ReceiptCourier::ReceiptCourier(PlayerSession& session, MobilePurchaseProxy& store) : session(session), store(store) {
  store.PurchaseProcessedEvent += {this, &ReceiptCourier::PurchaseProcessedHandler};
  session.LoginEvent += {this, &ReceiptCourier::SendAll};
  session.AuthenticatedEvent += {this, &ReceiptCourier::SendAll};
  session.link.ServerMessageEvent += {this, &ReceiptCourier::MessageHandler};
}

void ReceiptCourier::PurchaseProcessedHandler(const std::string& productId, const std::string& receipt) {
  // A login starts the store again, which then reports what that login has just sent.
  if (std::exchange(receipts[productId], receipt) == receipt) return;
  session.SendIfLoggedIn(ValidateReceiptRequest(productId, receipt));
}

void ReceiptCourier::SendAll() {
  for (const auto& [productId, receipt] : receipts) session.SendIfLoggedIn(ValidateReceiptRequest(productId, receipt));
}

void ReceiptCourier::MessageHandler(const INetworkData& message) {
  constexpr std::array Verdicts{ServerEvents::PurchaseValidationSuccess, ServerEvents::PurchaseValidationFailure};
  if (!IsOneOf(message.Command(), Verdicts)) return;
  const std::string productId = message.Text("data.productId");
  receipts.erase(productId);
  store.ConfirmProductPurchase(productId);
}

}  // namespace Pelzo
