#include "host/services/PendingDeepLink.h"

#include "host/network/messages/ServerCommands.h"
#include "host/services/ServiceRequests.h"

namespace Pelzo {

PendingDeepLink::PendingDeepLink(PlayerSession& session, PushNotificationProxy& push) : session(session), push(push) {
  session.LoginEvent += {this, &PendingDeepLink::LoginHandler};
  session.AuthenticatedEvent += {this, &PendingDeepLink::Post};
  session.link.ServerMessageEvent += {this, &PendingDeepLink::MessageHandler};
  push.NotificationClicked += {this, &PendingDeepLink::NotificationClickedHandler};
}

const std::optional<std::string>& PendingDeepLink::Fill() {
  if (!deeplinkData) deeplinkData = push.GetPayloadData();
  return deeplinkData;
}

void PendingDeepLink::PutFirst(const std::optional<std::string>& link) {
  if (deeplinkData && deeplinkData != link) putBack = deeplinkData;
  deeplinkData = link;
}

void PendingDeepLink::Post() {
  if (!session.LoggedIn() || !Fill()) return;
  session.link.CallServer(SubmitAppLinkURL(*deeplinkData));
  Forget();
}

// What the login did not carry, such as a link that came while it was on its way, is news to the server.
void PendingDeepLink::LoginHandler() {
  const auto carried = std::exchange(carriedByLogin, std::nullopt);
  if (deeplinkData == carried) deeplinkData.reset();
  if (push.GetPayloadData() == carried) push.ClearPayloadData();
  if (const auto earlier = std::exchange(putBack, std::nullopt); !deeplinkData) deeplinkData = earlier;
  Post();
}

void PendingDeepLink::NotificationClickedHandler() {
  if (!session.LoggedIn()) return;
  deeplinkData = push.GetPayloadData();
  Post();
}

void PendingDeepLink::MessageHandler(const INetworkData& message) {
  if (message.Command() == ServerCommands::AppLinkURL) Forget();
}

void PendingDeepLink::Forget() {
  push.ClearPayloadData();
  deeplinkData.reset();
}

}  // namespace Pelzo
