#pragma once

#include "host/network/link/IServerProxy.h"
#include "host/network/messages/INetworkData.h"

namespace Pelzo {

/// Knows whether the server knows the player on the present connection.
class PlayerSession : public Tracked {
 public:
  explicit PlayerSession(IServerProxy& link);

  IServerProxy& link;

  /// With the reply to any of the four logins.
  Event<const INetworkData&> LoginEvent;
  /// The server has taken the session up again on a new connection.
  Event<> AuthenticatedEvent;

  bool LoggedIn() const { return loggedIn; }
  void SendIfLoggedIn(const INetworkData& request);

 private:
  void MessageHandler(const INetworkData& message);

  bool loggedIn = false;
};

}  // namespace Pelzo
