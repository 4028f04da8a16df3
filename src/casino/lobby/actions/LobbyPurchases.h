#pragma once

#include <optional>

#include "host/network/messages/INetworkData.h"
#include "runtime/base/Callback.h"
#include "toolkit/popups/DialogType.h"

namespace Pelzo::Casino {

struct Lobby;

/// A purchase from the tap to the closing of the screen that offered it. There is one at a time, behind its dialog.
class LobbyPurchases : public Tracked {
 public:
  explicit LobbyPurchases(Lobby& lobby);

  /// The deal was bought, and is no longer on offer.
  Event<> DealBoughtEvent;

  void MakePurchase(const std::string& id, const std::string& storeId) { ExecutePurchase(id, storeId, false); }
  /// The deal's popup and button go when it has succeeded.
  void BuyDeal(const std::string& id, const std::string& storeId) { ExecutePurchase(id, storeId, true); }
  /// Asks the player first.
  void RedeemGiftCard();

  // From the server, with the whole message.
  void SuccessHandler(const INetworkData& message);
  void FailureHandler(const INetworkData& message);
  /// An error in place of a verdict. The receipt is kept, and goes to the server again when the link next opens.
  void ReceiptRefusedHandler();
  /// For goods that were paid for earlier. Before the first login, the answer waits for that.
  void DeliveryHandler(const INetworkData& message);

  /// From the platform's store.
  void HandleTransactionFailure(const std::string& error);

 private:
  void ExecutePurchase(const std::string& id, const std::string& storeId, bool expireAfterPurchase);
  void PlayerChangedHandler();
  void LinkRestoredHandler();
  void AcknowledgeDeliveries();
  void DialogHiddenHandler(DialogType type, std::optional<bool> closeMethod);
  void ClosePurchaseSurfaces();

  Lobby& lobby;
  /// From the order until its outcome, unless the player leaves the dialog and plays on.
  bool playerWaits = false;
  /// The screen that offered it is still to be closed.
  bool hasSucceeded = false;
  /// The last deal that was ordered. Other orders may come between that and its verdict.
  std::optional<std::string> purchaseIdToExpireAfterPurchase;
  /// That deal, from its success until its popup and button go.
  std::optional<std::string> boughtDeal;
  std::vector<INetworkData> pendingDeliveries;
};

}  // namespace Pelzo::Casino
