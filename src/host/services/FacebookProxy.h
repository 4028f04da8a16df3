#pragma once

#include "host/network/messages/INetworkData.h"
#include "host/services/IFacebookProxy.h"
#include "host/services/platform/ISocialNetwork.h"
#include "runtime/core/Component.h"

namespace Pelzo {

/// The client's only contact with the social network's SDK. Until that has started, whatever is asked of it fails.
class FacebookProxy : public Component, public IFacebookProxy {
 public:
  /// Real seconds after which a start that the SDK does not answer counts as failed.
  static constexpr double Patience = 5;

  Event<> InitializedEvent;
  /// The start failed or takes too long. It may still succeed later.
  Event<> UnavailableEvent;
  Event<> LoginFailedEvent;

  void Init();
  bool Initialized() const override { return initialized; }
  bool Unavailable() const { return startOverdue && !initialized; }

  /// Opens no dialog while there is a valid token, unless the permissions are to be updated.
  void Login(bool updatePermissions);
  void LoginWithPermissions(const Names& permissions);
  void Logout() override;
  bool LoggedIn() const override { return Token().has_value(); }
  Names Permissions() const override { return Token().value_or(AccessToken()).permissions; }
  std::string UserAccessToken() const override { return Token().value_or(AccessToken()).text; }

  /// The "stringConstants" of a login reply.
  void SetStringConstants(const INetworkData& constants) { texts = constants; }
  /// Adds friends whom the invitation dialog leaves out.
  void SetPendingInvites(const Names& tokenList);
  /// Another player has logged in. Whatever the last one still sends from an open dialog must not go out in their name.
  void ForgetPlayer();
  void SendGifts(const Names& userIdList, bool giftBack) override;
  void SendHelpRequests(const Names& userIdList) override;
  void SendInvites() override;

  bool ShareEnabled() const override { return LoggedIn(); }
  void ShareContent(const std::string& url) override;

  void PurchaseProduct(const std::string& id, const std::string& storeId) override;
  void RedeemGiftCard() override;
  void ShowCreditCardPromotionDialog(const std::string& productId) override { pendingPurchaseId = productId; }

 protected:
  void WakeStep() override;

 private:
  using AccessToken = ISocialNetwork::AccessToken;
  using SentEvent = Event<const std::string&, const Names&>;

  std::optional<AccessToken> Token() const;
  Routine LosePatience();
  void StartedHandler(bool started);
  void GiveUpOnStart();
  void GameShownHandler(bool shown);
  void LoginResultHandler();
  void SendAppRequest(ISocialNetwork::AppRequest request, const SentEvent& sentEvent);
  void FinishShare();
  void PaymentDialogClosedHandler(const std::string& resultText);
  void RedemptionHandler(const std::string& resultText);

  bool initialized = false;
  bool initializing = false;
  bool startOverdue = false;
  bool outboundShare = false;
  int loginWindows = 0;
  RoutineHandle startWatch;
  INetworkData texts;
  Names pendingInviteTokens;
  Subscriptions untilPlayerChanges;
  std::string pendingPurchaseId;
};

}  // namespace Pelzo
