#pragma once

#include "host/network/link/HeldRequests.h"
#include "host/network/link/WebSocketServerProxy.h"

namespace Pelzo {

/// The link to the game server, which carries the player's session from one socket to the next: it keeps the server's
/// token, shows it on every new socket, and then sends again what went unanswered.
class AuthenticatedServerProxy : public WebSocketServerProxy {
 public:
  /// A server that answers pings has so many seconds to know the player again, and as many for the next answer to a
  /// spin. Then another socket is tried.
  static constexpr float Patience = 30;

  void CallServer(const INetworkData& request) override;
  void DropHeldRequests() override;

 protected:
  WebSocket::Options SocketAddress() const override;
  void Greet() override;
  void ForgetSocket() override;
  void ProcessMessage(const INetworkData& message) override;

 private:
  ServerRequest CreateAuthenticationRequest() const;
  void SendHeldRequests();
  void AwaitNextAnswer();
  void RestoreSession(const INetworkData& reply);
  void LogInAfresh();
  void GiveUpSession();

  HeldRequests savedOutboundServerRequests;
  /// The login that was sent on this socket for a refused authentication, until its reply.
  INetworkData rescueLogin;
  RoutineHandle sessionDeadline;
  RoutineHandle answerDeadline;
};

}  // namespace Pelzo
