#pragma once

#include <map>

#include "host/services/MobilePurchaseProxy.h"
#include "host/services/PlayerSession.h"
#include "runtime/core/Component.h"

namespace Pelzo {

/// Takes each receipt to the server and the verdict back to the store. A phone often loses its link behind the store's
/// dialog, so a receipt is kept until its verdict and sent again whenever the server knows the player anew. Once that
/// has cost one socket after another, they go singly and ever more rarely, while the player plays on.
class ReceiptCourier : public Tracked {
 public:
  ReceiptCourier(Component& runner, PlayerSession& session, MobilePurchaseProxy& store);

 private:
  void PurchaseProcessedHandler(const std::string& productId, const std::string& receipt);
  void SendAll();
  Routine SendSingly();
  void MessageHandler(const INetworkData& message);
  void ErrorHandler(const INetworkData& error);

  Component& runner;
  PlayerSession& session;
  MobilePurchaseProxy& store;
  /// By product id, as a product has one pending purchase at most.
  std::map<std::string, std::string> receipts;
  RoutineHandle sendingSingly;
};

}  // namespace Pelzo
