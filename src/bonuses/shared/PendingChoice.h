#pragma once

#include "engine/flow/data/SpinReply.h"
#include "host/network/messages/ServerRequest.h"
#include "runtime/Runtime.h"

namespace Pelzo::Games {

/// A choice of the player on its way to the server. The link holds it while it is down, so one of the two events
/// always follows.
///
///     choice.RefusedEvent += {this, &Chest::EnableButtons};
///     choice.SendPick("3");
class PendingChoice : public Tracked {
 public:
  /// Raised after the scenes and their forwarders have had the reply.
  Event<const SpinReply&> AnsweredEvent;
  /// Nothing was played, so the player must be able to choose again.
  Event<> RefusedEvent;

  void Send(const ServerRequest& request);
  void SendPick(std::string_view pick, const INetworkData& powerHitData = {});

  /// Waits for the answer to a spin that is requested in another way, such as `GameLayer::RequestSpin`.
  void Await();

  void Forget() { whilePending.Clear(); }

 private:
  void MessageHandler(const INetworkData& message);
  void ErrorHandler(const INetworkData& error);

  Subscriptions whilePending;
};

}  // namespace Pelzo::Games
