#pragma once

#include "runtime/base/Callback.h"

namespace Pelzo {

/// Flags. An attempt under way is `Disconnected | Connecting`, and a usable connection `Connected | Ready`.
enum class ServerProxyState { Uninitialized = 0, Disconnected = 1, Connecting = 2, Connected = 4, Ready = 8 };

constexpr ServerProxyState operator|(ServerProxyState first, ServerProxyState second) {
  return static_cast<ServerProxyState>(static_cast<int>(first) | static_cast<int>(second));
}

/// What the game-server link and the downloaders have in common: a state, and events for its changes.
class ServerConnection {
 public:
  virtual ~ServerConnection() = default;

  Event<> ServerConnectedEvent;
  Event<> ServerReadyEvent;
  /// Once for each loss of a connection that stood, and never for a failed attempt.
  Event<> ServerDisconnectedEvent;

  ServerProxyState State() const { return state; }
  /// Whether all these flags are set.
  bool Is(ServerProxyState flags) const { return (state | flags) == state; }

  virtual bool MaintainsConnection() const = 0;
  /// Does nothing while connected or connecting.
  virtual void Connect() = 0;

 protected:
  void MarkConnecting();
  void TriggerConnected();
  void TriggerReady();
  void TriggerDisconnected();

 private:
  ServerProxyState state = ServerProxyState::Disconnected;
};

}  // namespace Pelzo
