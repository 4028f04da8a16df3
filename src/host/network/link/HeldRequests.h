#pragma once

#include <deque>

#include "host/network/messages/INetworkData.h"

namespace Pelzo {

/// The requests that must be answered exactly once, whatever becomes of the socket: each is held until a message bears
/// its id.
class HeldRequests {
 public:
  /// Holds the request, once, if its command calls for that. `sent` says whether the present socket has carried it.
  void Hold(const INetworkData& request, const std::string& text, bool sent);
  /// Nothing that the old socket carried is sure to have arrived.
  void NoteSocketLost();
  /// The texts of those that the present socket has not carried, in order. They count as sent from now on.
  std::vector<std::string> TakeUnsent();

  /// Lets go of the request that a message answers, be it with an error.
  void Settle(const INetworkData& message);
  /// Whether a message is a second answer to a request that was settled.
  bool IsRepeat(const INetworkData& message) const;

 private:
  struct Request {
    std::string id;
    std::string text;
    bool sent;
  };
  /// With its command, as a push may bear the id of the request that caused it.
  struct Answer {
    std::string id;
    std::string command;

    bool operator==(const Answer&) const = default;
  };

  std::vector<Request> unanswered;
  std::deque<Answer> recentAnswers;
};

}  // namespace Pelzo
