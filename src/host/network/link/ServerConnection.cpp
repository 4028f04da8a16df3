#include "host/network/link/ServerConnection.h"

namespace Pelzo {

using enum ServerProxyState;

void ServerConnection::MarkConnecting() { state = Disconnected | Connecting; }

void ServerConnection::TriggerConnected() {
  state = Connected;
  ServerConnectedEvent();
}

void ServerConnection::TriggerReady() {
  state = state | Ready;
  ServerReadyEvent();
}

void ServerConnection::TriggerDisconnected() {
  if (Is(Disconnected)) return;
  state = Disconnected;
  ServerDisconnectedEvent();
}

}  // namespace Pelzo
