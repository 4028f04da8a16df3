#pragma once

#include "host/network/link/IServerProxy.h"
#include "host/network/link/KeepAlive.h"
#include "host/network/link/ReconnectPacing.h"
#include "host/network/messages/ServerCommands.h"
#include "host/network/messages/ServerRequest.h"
#include "runtime/net/WebSocket.h"

namespace Pelzo {

/// A link over one WebSocket at a time, with one JSON message in each frame. It keeps the socket alive and replaces one
/// that is lost. Frames are never logged, as they hold tokens and passwords.
class WebSocketServerProxy : public Component, public IServerProxy {
 public:
  void Connect() override;
  void Reconnect() override;

 protected:
  void WakeStep() override;

  virtual WebSocket::Options SocketAddress() const = 0;
  /// Runs when the socket has opened, before the link counts as ready.
  virtual void Greet() = 0;
  /// Runs when a socket has ended, before anyone is told.
  virtual void ForgetSocket() = 0;
  /// Takes every message that could be read, and passes it on to the listeners.
  virtual void ProcessMessage(const INetworkData& message);

  static bool IsError(const INetworkData& message) { return !message.Bool("success", true); }
  /// Drops the text while the link is down.
  void Send(std::string text);
  /// Ends the socket, open or not. Another follows unless the server has asked the client to stay away.
  void DropSocket();

 private:
  void ConnectHandler();
  void MessageHandler(const std::string& text);
  void ClosedHandler(const std::string& reason);
  void ReconnectDueHandler();
  void FocusChangedHandler(bool hasFocus);

  std::unique_ptr<WebSocket> websocket;
  KeepAlive keepAlive{*this};
  ReconnectPacing pacing{*this};
  /// Made before any login, so it carries no token.
  ServerRequest pingRequest{ServerCommands::Ping};
  bool automaticReconnect = true;
};

}  // namespace Pelzo
