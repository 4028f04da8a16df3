#pragma once

#include <deque>
#include <set>
#include <string>

#include "host/network/messages/INetworkData.h"

namespace Pelzo {

/// Knows whose session it is, and so which of the server's messages are for the player. What they asked before another
/// logged in is answered to nobody.
class SessionOwner {
 public:
  void NoteRequest(const INetworkData& request);
  void NoteAnswer(const INetworkData& message);
  /// Takes the reply that begins a session or takes it up again, and says whether it brings another player.
  bool Welcome(const INetworkData& reply);
  /// The server has let in somebody whom the player no longer wants. Until the next `Welcome` or socket, its pushes are
  /// for them.
  void NoteStranger();
  /// The last socket was perhaps that of whoever had asked to log in there and was not answered.
  void NoteNewSocket();
  /// Whether the server may have told somebody else's news since the last call.
  bool TakeDoubt() { return std::exchange(hasDoubt, false); }

  bool IsForAnother(const INetworkData& message) const;

 private:
  struct Request {
    std::string id;
    std::string command;
    bool isLastPlayers = false;
  };

  std::string accountId;
  std::deque<Request> requests;
  std::set<std::string> unansweredLogins;
  bool hasSocket = true;
  bool hasDoubt = false;
};

}  // namespace Pelzo
