#pragma once

#include <optional>
#include <string>

#include "host/network/messages/INetworkData.h"

namespace Pelzo {

/// What the link needs of the logins to win the player's session back on a new socket.
/// What implements it must be `Tracked`.
class ISessionKeeper {
 public:
  virtual ~ISessionKeeper() = default;

  /// The Facebook access token, while a user is logged in there.
  virtual std::optional<std::string> UserAccessToken() const = 0;
  /// The request of the automatic login, or an absent one when there is nothing to log in with. The link sends it when
  /// the server has refused "account/authenticate"; its reply reaches all listeners as any login reply does.
  virtual INetworkData AutomaticLoginRequest() = 0;
};

}  // namespace Pelzo
