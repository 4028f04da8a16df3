#pragma once

#include "host/network/link/IMessageFilter.h"
#include "host/network/link/ISessionKeeper.h"
#include "host/network/link/ServerConnection.h"
#include "runtime/base/Ref.h"

namespace Pelzo {

/// The link to the game server. There are no callbacks per request: every reply and push reaches all listeners, and
/// each looks at its "command".
class IServerProxy : public ServerConnection {
 public:
  /// Every message whose "success" is false.
  Event<const INetworkData&> ServerErrorEvent;
  /// Every other message but the replies to pings.
  Event<const INetworkData&> ServerMessageEvent;
  /// The server knows the player again on a new socket. Raised after the reply to "account/authenticate", or to the
  /// automatic login that follows a refused one. When that is refused too, listeners get an "IdleError" message and the
  /// link closes for good.
  Event<> SessionRestoredEvent;
  /// The server may have told somebody else's news until now. The reply that begins or restores the session follows.
  Event<> NewsDoubtedEvent;
  /// Another player has logged in, and the reply follows. From now on requests are made in their name, and no answer to
  /// the last one comes any more.
  Event<> PlayerChangedEvent;

  /// Set by the game that runs.
  Ref<IMessageFilter> MessageFilter;
  /// Set by whoever does the logins.
  Ref<ISessionKeeper> SessionKeeper;
  /// The command of the login that the player has chosen last, perhaps before it can be sent. A late reply to another
  /// lets nobody in any more.
  std::string ChosenLogin;
  /// The command of the login that the server was asked for last, unless it has refused. It is the player's choice
  /// again once they take back one that was not sent.
  std::string SentLogin;

  /// Sends a request, which is dropped while the link is down. Spins and rewards are the exception: they are held until
  /// their reply comes, and sent again on a new socket. A request that cannot be written throws.
  virtual void CallServer(const INetworkData& request) = 0;
  /// The same for what was asked before a socket was lost, and which no screen waits for any more.
  virtual void Repeat(const INetworkData& request) { CallServer(request); }

  /// The game has closed, so its spins that are still unanswered are no longer anybody's to play. Their replies and
  /// refusals come as `ServerCommands::LateSpin`.
  virtual void ForgetGame() = 0;

  /// Shows the session to the server once more. The reply has the player's balance, which a request may have changed
  /// though it was called refused.
  virtual void Authenticate() = 0;

  bool MaintainsConnection() const override { return true; }
  /// For a player who was sent away and wants to come back: the server may have left the old socket open. If it has
  /// forgotten the session, the program starts anew.
  virtual void Reconnect() = 0;
};

}  // namespace Pelzo
