#pragma once

#include "host/network/link/NetworkManager.h"
#include "host/network/messages/ServerRequest.h"
#include "tests/support/sandbox/SandboxStage.h"

namespace Pelzo {

/// The real link against the sandbox, with a record of what its listeners hear.
class LinkStage : public SandboxStage {
 protected:
  LinkStage() {
    server.script.greets = false;
    link.ServerConnectedEvent += {this, [this] { heard.push_back("connected"); }};
    link.ServerReadyEvent += {this, [this] { heard.push_back("ready"); }};
    link.ServerDisconnectedEvent += {this, [this] { heard.push_back("disconnected"); }};
    link.SessionRestoredEvent += {this, [this] { heard.push_back("restored"); }};
    link.NewsDoubtedEvent += {this, [this] { heard.push_back("doubted"); }};
    link.ServerErrorEvent +=
        {this, [this](const INetworkData& error) { heard.push_back("refused " + error.Command()); }};
    link.ServerMessageEvent += {this, [this](const INetworkData& message) {
                                  // The sandbox's own pushes after a login are of no concern to the link.
                                  if (message.Text("type") == "EVENT" || message.Command().ends_with("Update")) return;
                                  heard.push_back(message.Command());
                                }};
  }

  [[nodiscard]] bool AdvanceUntilReady(double limit = 10) {
    return AdvanceUntil([&] { return link.Is(ServerProxyState::Ready); }, limit);
  }
  [[nodiscard]] bool AdvanceUntilLost(double limit = 10) {
    return AdvanceUntil([&] { return link.Is(ServerProxyState::Disconnected); }, limit);
  }

  /// Connects, lets the first ping be answered, and forgets the records.
  void Open() {
    link.Connect();
    ASSERT_TRUE(AdvanceUntilReady());
    Settle();
    server.received.Clear();
  }

  /// Lets all that is under way arrive, and gives what was heard since the last call.
  std::vector<std::string> Settle() {
    Advance(1);
    return std::exchange(heard, {});
  }

  IServerProxy& link = NetworkManager::SelectProxy(ServerProxy::RGS);
  std::vector<std::string> heard;
};

}  // namespace Pelzo
