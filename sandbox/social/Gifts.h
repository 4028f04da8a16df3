#pragma once

#include "sandbox/bonus/Thanks.h"

namespace Pelzo::Sandbox {

class WebHost;

/// The gifts, rewards and requests for help that wait for a player, and how many of them may be collected in a day.
class Gifts {
 public:
  Gifts(House& house, const WebHost& web, Thanks& thanks);

  /// Leaves a gift of this "type" from a person of the rules. It gives the gift's record.
  Json Leave(PlayerId player, const std::string& type, const Json& sender, std::int64_t coins = 0);
  /// Null while the last one waits, as the casino's gifts do not pile up, and for a player who has earned none.
  Json LeaveCasinoGift(PlayerId player);
  /// Adds the waiting gifts and the day's allowance to a message's object.
  void Describe(PlayerId player, Json& into);

 private:
  void Collect(Call& call);
  void AnswerHelpRequests(Call& call);
  /// Takes each gift of the request's "ids" away if `accept` agrees, and writes the reply.
  void Take(Call& call, const std::function<bool(const Json& gift)>& accept);
  bool Pay(PlayerId player, const Json& gift);
  int AllowedToCollect(PlayerId player);
  Json WaitingFor(PlayerId player);
  Json RecordOf(const Json& gift) const;

  House& house;
  const WebHost& web;
  Thanks& thanks;
  const Json& rules = house.rules.at("gifts");
};

/// The texts among a request's "ids".
std::vector<std::string> IdsIn(const Call& call);

}  // namespace Pelzo::Sandbox
