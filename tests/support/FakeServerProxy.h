#pragma once

#include "host/network/link/IServerProxy.h"
#include "host/network/messages/ServerCommands.h"
#include "host/network/messages/ServerRequest.h"
#include "runtime/core/Application.h"
#include "tests/support/Messages.h"

namespace Pelzo {

/// Stands for the game server's link in a test that needs no sandbox. It is ready from the start.
///
///     FakeServerProxy& server = FakeServerProxy::Install();
class FakeServerProxy : public IServerProxy {
 public:
  /// Call it before anything uses the `NetworkManager`.
  static FakeServerProxy& Install() {
    auto& proxy = App().Provide<IServerProxy, FakeServerProxy>();
    proxy.Connect();
    return proxy;
  }

  /// The requests made while it was connected, as the server would read them.
  std::vector<INetworkData> sent;

  /// Raises a message, or an error when its "success" is false.
  void Deliver(std::string_view json) {
    const INetworkData message = Received(json);
    if (MessageFilter && MessageFilter->Withholds(message)) return;
    (message.Bool("success", true) ? ServerMessageEvent : ServerErrorEvent)(message);
  }
  void Disconnect() { TriggerDisconnected(); }

  void Connect() override {
    if (Is(ServerProxyState::Connected)) return;
    TriggerConnected();
    TriggerReady();
  }
  void Reconnect() override {
    Disconnect();
    Connect();
  }
  void ForgetGame() override {}
  void Authenticate() override { CallServer(ServerRequest(ServerCommands::AuthenticateUser)); }
  void CallServer(const INetworkData& request) override {
    if (Is(ServerProxyState::Connected)) sent.push_back(Received(Written(request)));
  }
};

}  // namespace Pelzo
