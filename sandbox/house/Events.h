#pragma once

#include "sandbox/house/Call.h"
#include "sandbox/house/Players.h"

namespace Pelzo::Sandbox {

/// The messages of type "EVENT", which the client queues and shows as popups. Each is given as {"command", "data"}.
class Events {
 public:
  Events(Database& database, Players& players, Clock clock);

  /// Keeps an event until the client acknowledges it, and gives it with its ids.
  Json Store(PlayerId player, Json event);
  /// While the player's events are held, it is only stored.
  void StoreAndPush(Call& call, Json event);
  /// Pays coins with the event that tells of them. While the player's events are held, both wait: the balance would
  /// show the coins at once, and lose them again when their popup is queued at last. What the player has paid for
  /// cannot wait.
  void Award(Call& call, std::int64_t coins, Json event);
  /// An event that is sent this once, whether it is acknowledged or not.
  void Push(Call& call, Json event) { PushWithBalance(call, Stamped(std::move(event))); }
  void PushBeforeReply(Call& call, Json event);
  /// For an award at a login. The client then keeps its coins back when it shows the reply's balance.
  void StoreAndPushBeforeReply(Call& call, Json event);
  void PushStored(Call& call);
  void Remove(PlayerId player, const std::string& eventId);
  /// Whether the player is yet to see an event with this command.
  bool IsStored(PlayerId player, const std::string& command);

  /// Keeps stored events from a player who is in a bonus, where a queued popup would refuse the next spin.
  void Hold(PlayerId player);
  /// Pays and pushes what has waited.
  void Release(Call& call);
  /// For a login, which gets all stored events anyway. It pays, too.
  void EndHold(PlayerId player);

 private:
  bool AreHeld(PlayerId player);
  Json Stamped(Json event) const;
  void PushWithBalance(Call& call, Json event);

  Database& database;
  Players& players;
  Clock clock;
};

}  // namespace Pelzo::Sandbox
