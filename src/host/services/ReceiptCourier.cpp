#include "host/services/ReceiptCourier.h"

#include "host/network/messages/ServerEvents.h"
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
  for (const auto& [productId, receipt] : receipts) session.link.Repeat(ValidateReceiptRequest(productId, receipt));
}

void ReceiptCourier::MessageHandler(const INetworkData& message) {
  if (!IsOneOf(message.Command(), ServerEvents::PurchaseVerdicts)) return;
  const std::string productId = message.Text("data.productId");
  receipts.erase(productId);
  store.ConfirmProductPurchase(productId);
}

}  // namespace Pelzo
