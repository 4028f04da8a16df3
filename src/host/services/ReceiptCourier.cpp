#include "host/services/ReceiptCourier.h"

#include "host/network/link/RetryPolicy.h"
#include "host/network/messages/ServerCommands.h"
#include "host/network/messages/ServerEvents.h"
#include "host/services/ServiceRequests.h"

namespace Pelzo {
namespace {

/// Each try may cost the player their link for a moment.
constexpr RetryPolicy Tries{.pause = 15, .growth = 2, .longestPause = 900};

}  // namespace

ReceiptCourier::ReceiptCourier(Component& runner, PlayerSession& session, MobilePurchaseProxy& store)
    : runner(runner), session(session), store(store) {
  store.PurchaseProcessedEvent += {this, &ReceiptCourier::PurchaseProcessedHandler};
  session.LoginEvent += {this, &ReceiptCourier::SendAll};
  session.AuthenticatedEvent += {this, &ReceiptCourier::SendAll};
  session.link.ServerMessageEvent += {this, &ReceiptCourier::MessageHandler};
  session.link.ServerErrorEvent += {this, &ReceiptCourier::ErrorHandler};
}

void ReceiptCourier::PurchaseProcessedHandler(const std::string& productId, const std::string& receipt) {
  // A login starts the store again, which then reports what that login has just sent.
  if (std::exchange(receipts[productId], receipt) == receipt) return;
  // The player waits for this one.
  sendingSingly.Stop();
  session.SendIfLoggedIn(ValidateReceiptRequest(productId, receipt));
}

void ReceiptCourier::SendAll() {
  if (sendingSingly.IsRunning()) return;
  for (const auto& [productId, receipt] : receipts) session.link.Repeat(ValidateReceiptRequest(productId, receipt));
}

/// They take turns, so that one without a verdict holds up no other.
Routine ReceiptCourier::SendSingly() {
  std::string last;
  for (int tries = 1;; ++tries) {
    co_await Seconds(Tries.PauseAfter(tries));
    co_await Until([this] { return session.LoggedIn(); });
    auto next = receipts.upper_bound(last);
    if (next == receipts.end()) next = receipts.begin();
    last = next->first;
    session.link.Repeat(ValidateReceiptRequest(last, next->second));
  }
}

void ReceiptCourier::MessageHandler(const INetworkData& message) {
  if (!IsOneOf(message.Command(), ServerEvents::PurchaseVerdicts)) return;
  const std::string productId = message.Text("data.productId");
  receipts.erase(productId);
  if (receipts.empty()) sendingSingly.Stop();
  store.ConfirmProductPurchase(productId);
}

void ReceiptCourier::ErrorHandler(const INetworkData& error) {
  // One that the server refused by itself goes out with the next session, and costs nobody a socket.
  const bool costsSockets = error.Command() == ServerCommands::ValidateReceipt && error.Bool("ignored");
  if (costsSockets && !receipts.empty() && !sendingSingly.IsRunning()) sendingSingly = runner.Run(SendSingly());
}

}  // namespace Pelzo
