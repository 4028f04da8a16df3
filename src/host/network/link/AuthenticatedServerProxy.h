#pragma once

#include "host/network/link/AwaitedAnswers.h"
#include "host/network/link/HeldRequests.h"
#include "host/network/link/SessionOwner.h"
#include "host/network/link/SocketCosts.h"
#include "host/network/link/WebSocketServerProxy.h"

namespace Pelzo {

/// The link to the game server, which carries the player's session from one socket to the next: it keeps the server's
/// token, shows it on every new socket, and then sends again what went unanswered. A server that answers pings, but not
/// what a screen waits for, is tried on another socket. A request that costs one after another counts as refused.
class AuthenticatedServerProxy : public WebSocketServerProxy {
 public:
  void CallServer(const INetworkData& request) override;
  void Repeat(const INetworkData& request) override;
  void Reconnect() override;
  void ForgetGame() override { savedOutboundServerRequests.DisownSpins(); }
  void Authenticate() override { Ask(CreateAuthenticationRequest()); }

 protected:
  void WakeStep() override;
  WebSocket::Options SocketAddress() const override;
  void Greet() override;
  void ForgetSocket() override;
  void ProcessMessage(const INetworkData& message) override;

 private:
  /// For the link's own requests, which are no choice of the player's.
  void Ask(const INetworkData& request);
  void AwaitAnswer(const INetworkData& request);
  bool IsOutdatedLogin(const INetworkData& message) const;
  void TurnAway(const INetworkData& message);
  void FollowSession(const INetworkData& message);
  void AnswerOverdueHandler(INetworkData request);
  void Refuse(const INetworkData& request);
  ServerRequest CreateAuthenticationRequest() const;
  void SendHeldRequests();
  void RestoreSession(const INetworkData& reply);
  void LogInAfresh();
  void GiveUpSession();

  SessionOwner owner;
  HeldRequests savedOutboundServerRequests;
  SocketCosts socketCosts;
  /// The server no longer knows the player, nor the token of their last login.
  bool isSessionLost = false;
  /// The login that was sent on this socket for a refused authentication, until its reply.
  INetworkData rescueLogin;
  AwaitedAnswers awaitedAnswers{*this};
};

}  // namespace Pelzo
