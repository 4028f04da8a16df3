#pragma once

#include "host/services/PlayerSession.h"
#include "host/services/PushNotificationProxy.h"

namespace Pelzo {

/// The one link or notification payload that the server has yet to hear of. It goes at once while the player is logged
/// in, and otherwise with the next login or after the next authentication.
class PendingDeepLink : public Tracked {
 public:
  PendingDeepLink(PlayerSession& session, PushNotificationProxy& push);

  /// Gives the link. Without one, a clicked notification's payload becomes it.
  const std::optional<std::string>& Fill();
  void Replace(std::optional<std::string> link) { deeplinkData = std::move(link); }
  /// Makes this the link that the next login carries. One that was pending follows that login's reply.
  void PutFirst(const std::optional<std::string>& link);
  /// Gives the link for a login to carry. It stays pending until that login has been answered.
  const std::optional<std::string>& HandToLogin() { return carriedByLogin = deeplinkData; }
  /// Sends it if the player is logged in.
  void Post();

 private:
  void LoginHandler();
  void NotificationClickedHandler();
  void MessageHandler(const INetworkData& message);
  void Forget();

  PlayerSession& session;
  PushNotificationProxy& push;
  std::optional<std::string> deeplinkData;
  std::optional<std::string> carriedByLogin;
  std::optional<std::string> putBack;
};

}  // namespace Pelzo
