#pragma once

#include <map>
#include <optional>

#include "host/network/link/RetryPolicy.h"
#include "host/network/messages/INetworkData.h"

namespace Pelzo {

/// Counts the sockets that a request has cost, because the server hung up at it or ignored it. Since it goes out again
/// on each new one, a request that the server cannot bear would cost them all.
class SocketCosts {
 public:
  /// How many sockets in a row the server may end just after the same request. A bad network, or a server that
  /// restarts, costs some as well.
  static constexpr RetryPolicy ShortSockets{.attempts = 10};

  /// The present socket carries it.
  void NoteSent(const INetworkData& request);
  /// A living server has left it unanswered. Says whether that is once too often.
  bool NoteIgnored(const INetworkData& request);
  /// Whether that has happened to it before.
  bool WasIgnored(const INetworkData& request) const;
  void NoteMessage(const INetworkData& message);
  /// Gives the requests at which the server has now hung up once too often.
  std::vector<INetworkData> NoteSocketLost();
  /// Whether it is a report that the server could not bear. Nobody waits for those, so they are left out for a while.
  bool IsBarred(const INetworkData& request) const;

 private:
  struct Suspect {
    INetworkData request;
    /// When the present socket first carried it.
    std::optional<double> sentAt;
    int hangUps = 0;
    int timesIgnored = 0;
    double barredUntil = 0;
  };

  /// By command, as the next try at the same may bear another id.
  std::map<std::string, Suspect> suspects;
  /// The server knows the player on the present socket. In a tunnel, most are lost before that.
  bool sessionStands = false;
};

}  // namespace Pelzo
