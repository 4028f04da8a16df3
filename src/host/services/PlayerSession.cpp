#include "host/services/PlayerSession.h"

#include "host/network/messages/ServerCommands.h"

namespace Pelzo {

PlayerSession::PlayerSession(IServerProxy& link) : link(link) {
  link.ServerMessageEvent += {this, &PlayerSession::MessageHandler};
  link.ServerDisconnectedEvent += {this, [this] { loggedIn = false; }};
}

void PlayerSession::SendIfLoggedIn(const INetworkData& request) {
  if (loggedIn) link.CallServer(request);
}

void PlayerSession::MessageHandler(const INetworkData& message) {
  const std::string command = message.Command();
  if (command == ServerCommands::AuthenticateUser) {
    loggedIn = true;
    AuthenticatedEvent();
  } else if (IsOneOf(command, ServerCommands::Logins)) {
    loggedIn = true;
    LoginEvent(message);
  }
}

}  // namespace Pelzo
