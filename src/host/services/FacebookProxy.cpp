#include "host/services/FacebookProxy.h"

#include "host/network/messages/NetworkUtils.h"
#include "runtime/Runtime.h"

namespace Pelzo {
namespace {

constexpr int CancelledPaymentCode = 1383010;

ISocialNetwork& Sdk() { return Instance<ISocialNetwork>(); }

/// Absent when the text is no JSON object, which then reads as a failed payment.
INetworkData ReadPaymentResult(const std::string& text) {
  try {
    return NetworkUtils::TransformResponseData(text);
  } catch (const NetworkDataError&) {
    return {};
  }
}

}  // namespace

void FacebookProxy::WakeStep() { App().FocusChangedEvent += {this, &FacebookProxy::FinishShare}; }

void FacebookProxy::Init() {
  if (initialized || initializing) return Sdk().ReportActivation();
  initializing = true;
  Run(startWatch, LosePatience());
  Sdk().GameShownEvent.AddOnce({this, &FacebookProxy::GameShownHandler});
  Sdk().Start({this, &FacebookProxy::StartedHandler});
}

Routine FacebookProxy::LosePatience() {
  co_await RealSeconds(Patience);
  GiveUpOnStart();
}

void FacebookProxy::StartedHandler(bool started) {
  startWatch.Stop();
  initializing = false;
  if (initialized) return;
  if (!started) return GiveUpOnStart();
  initialized = true;
  Sdk().ReportActivation();
  InitializedEvent();
}

void FacebookProxy::GiveUpOnStart() {
  startOverdue = true;
  UnavailableEvent();
}

void FacebookProxy::GameShownHandler(bool shown) { Time().SetScale(shown ? 1 : 0); }

std::optional<ISocialNetwork::AccessToken> FacebookProxy::Token() const {
  return initialized ? Sdk().CurrentToken() : std::nullopt;
}

void FacebookProxy::Login(bool updatePermissions) {
  const auto token = Token();
  if (!updatePermissions && token && token->expiry > std::chrono::system_clock::now()) return LoginResultHandler();
  LoginWithPermissions(
      {FacebookPermissions::Email, FacebookPermissions::PublicProfile, FacebookPermissions::UserFriends});
}

void FacebookProxy::LoginWithPermissions(const Names& permissions) {
  if (!initialized) return LoginFailedEvent();
  const auto report = [this, window = ++loginWindows] {
    // Who has left this window for another still means to log in.
    if (LoggedIn() || window == loginWindows) LoginResultHandler();
  };
  Sdk().LogIn(permissions, {this, report});
}

void FacebookProxy::LoginResultHandler() {
  const auto token = Token();
  if (token) {
    LoggedInEvent(token->text, token->permissions);
  } else {
    LoginFailedEvent();
  }
}

void FacebookProxy::Logout() {
  if (LoggedIn()) {
    Sdk().LogOut();
  } else {
    LoggedOutEvent();
  }
}

void FacebookProxy::SetPendingInvites(const Names& tokenList) {
  pendingInviteTokens.insert(pendingInviteTokens.end(), tokenList.begin(), tokenList.end());
}

void FacebookProxy::ForgetPlayer() {
  pendingInviteTokens.clear();
  untilPlayerChanges.Clear();
}

void FacebookProxy::SendGifts(const Names& userIdList, bool giftBack) {
  const std::string message = texts.Text(giftBack ? "sendGiftBackMessage" : "sendGiftMessage");
  SendAppRequest({texts.Text("sendGiftTitle"), message, userIdList}, GiftsSentEvent);
}

void FacebookProxy::SendHelpRequests(const Names& userIdList) {
  SendAppRequest({texts.Text("requestHelpTitle"), texts.Text("requestHelpMessage"), userIdList}, HelpRequestsSentEvent);
}

void FacebookProxy::SendInvites() {
  SendAppRequest({.title = texts.Text("sendInviteTitle"),
                  .message = texts.Text("sendInviteMessage"),
                  .excluded = pendingInviteTokens},
                 InvitesSentEvent);
}

void FacebookProxy::SendAppRequest(ISocialNetwork::AppRequest request, const SentEvent& sentEvent) {
  if (!initialized) return;
  const auto report = [this, &sentEvent](const ISocialNetwork::AppRequestResult& result) {
    if (!result.requestId || !result.recipients) return;
    if (&sentEvent == &InvitesSentEvent) SetPendingInvites(*result.recipients);
    sentEvent(*result.requestId, *result.recipients);
  };
  Callback<const ISocialNetwork::AppRequestResult&> done;
  untilPlayerChanges.Add(done, {this, report});
  Sdk().SendAppRequest(std::move(request), done);
}

// Rewards wait for the answer. It is the dialog's result or a change of focus, whichever comes first.
void FacebookProxy::ShareContent(const std::string& url) {
  outboundShare = true;
  if (!initialized) return FinishShare();
  Sdk().ShareLink(url, {this, &FacebookProxy::FinishShare});
}

void FacebookProxy::FinishShare() {
  if (std::exchange(outboundShare, false)) ContentSharedEvent();
}

void FacebookProxy::PurchaseProduct(const std::string& id, const std::string& storeId) {
  if (!initialized) return PurchaseFailedEvent(id, TransactionErrorType::IAP_INIT_FAILED);
  pendingPurchaseId = id;
  Sdk().Pay({.product = storeId, .action = "purchaseitem"}, {this, &FacebookProxy::PaymentDialogClosedHandler});
}

void FacebookProxy::RedeemGiftCard() {
  if (!initialized) return PurchaseFailedEvent("redeem", TransactionErrorType::IAP_INIT_FAILED);
  Sdk().Pay({.action = "redeem"}, {this, &FacebookProxy::RedemptionHandler});
}

void FacebookProxy::RedemptionHandler(const std::string& resultText) {
  if (const auto url = ReadPaymentResult(resultText).Try<std::string>("response.product_url")) {
    pendingPurchaseId = url->substr(url->rfind('/') + 1);
  }
  PaymentDialogClosedHandler(resultText);
}

void FacebookProxy::PaymentDialogClosedHandler(const std::string& resultText) {
  const INetworkData whole = ReadPaymentResult(resultText);
  const INetworkData result = whole["response"] ? whole["response"] : whole;
  const std::string productId = std::exchange(pendingPurchaseId, "");
  if (result.Text("status") == "completed") {
    PurchaseProcessedEvent(productId, NetworkUtils::TransformRequestData(result));
  } else if (result.Int("error_code") == CancelledPaymentCode) {
    PurchaseFailedEvent(productId, TransactionErrorType::USER_CANCELLED);
  } else {
    PurchaseFailedEvent(productId, "Unable to parse response[error_code]");
  }
}

}  // namespace Pelzo
