#pragma once

#include <algorithm>
#include <deque>

#include "host/network/messages/INetworkData.h"

namespace Pelzo {

/// The requests that must be answered exactly once, whatever becomes of the socket: each is held until a message bears
/// its id and its command.
class HeldRequests {
 public:
  /// Holds the request, once, if its command calls for that. `sent` says whether the present socket has carried it.
  void Hold(const INetworkData& request, bool sent);
  /// Nothing that the old socket carried is sure to have arrived.
  void NoteSocketLost();
  /// Those that the present socket has not carried, in order. They count as sent from now on.
  std::vector<INetworkData> TakeUnsent();

  /// The player who waited for them has gone.
  void DropAll() { unanswered.clear(); }
  /// The game that waited for the spins among them has gone. The player still does, as they cost coins or bring some.
  void DisownSpins();

  /// Lets go of the request that a message answers, be it with an error. Says whether that was a disowned spin.
  bool Settle(const INetworkData& message);
  /// Whether a message is a second answer to a request that was settled.
  bool IsRepeat(const INetworkData& message) const;

 private:
  /// What a request and its answer share. The id is not enough, as a push may bear that of the request that caused it.
  struct Key {
    explicit Key(const INetworkData& message) : id(message.Text("requestId")), command(message.Command()) {}
    bool operator==(const Key&) const = default;

    std::string id;
    std::string command;
  };
  struct Request {
    Key key;
    INetworkData data;
    bool sent;
    bool isDisowned = false;
  };

  void NoteAnswered(const Key& key);

  std::vector<Request> unanswered;
  std::deque<Key> recentAnswers;
};

}  // namespace Pelzo
