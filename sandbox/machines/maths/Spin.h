#pragma once

#include <set>

#include "sandbox/machines/maths/Pot.h"
#include "sandbox/machines/maths/Reels.h"
#include "sandbox/machines/maths/Round.h"

namespace Pelzo::Sandbox {

class Machine;

/// The outcome of one request, be it a spin or a choice, which a machine's rules fill in. It touches nothing but
/// itself, so a cheat can draw it again and again.
struct Spin {
  const Machine& machine;
  const Pots& pots;
  /// The request's "params".
  const Json& choice;
  Chance& chance;
  /// As it will be stored. Its `at` is where the next request is played.
  Round round;
  const Location location = round.at;
  /// The request that starts a round.
  const bool paid = !round.open;

  /// Those of the location; null where there are none.
  const Reels* reels = nullptr;
  Stops stops;
  /// Of the line wins.
  int multiplier = 1;
  std::vector<Win> wins;
  /// Coins won beside the `wins`, as on a wheel.
  std::int64_t prize = 0;
  /// Coins that the casino pays beside the game, which knows nothing of them.
  std::int64_t casinoPrize = 0;
  /// The level of a jackpot that another player has taken meanwhile, if any.
  std::string wonByAnother;
  /// The jackpots that were taken, with their coins.
  std::map<std::string, std::int64_t> hits;
  /// A jackpot is a part of the `Total`. The casino's are not, nor is one that a later game pays.
  bool hasJackpot = false;
  /// Laid over the reply's "spinResult": `reply["SpinResult"]["RespinActive"] = true`.
  Json reply;
  /// What happened, in words, for cheats and the simulation.
  std::set<std::string> marks;
  /// The round goes on, though in the base game, as for a respin.
  bool goesOn = false;
  /// It must not happen, and is drawn again.
  bool isVoid = false;
  /// What the player gets now, once the machine has played it.
  std::int64_t payout = 0;

  /// The player's answer in a bonus; empty if the request has none.
  std::string Pick() const { return TextAt(choice, "ClientResponse.pick"); }
  std::int64_t LineBet() const;
  std::int64_t Total() const;
  /// The round ends with jackpots, which are most of what it has won, or come from the casino. Free games tell theirs
  /// with their own sum.
  bool EndsInJackpot() const;
  /// Whether the bet is high enough for the overlay jackpots.
  bool IsEligible() const;

  /// Starts a feature from the base game. A spin that would start two is void.
  void Trigger(const std::string& feature, Location where);
  /// Empties a pot and gives its coins, for the caller to put into a win or the prize.
  std::int64_t TakeJackpot(const std::string& level);
  /// Keeps what was won so far, jackpots aside, until the round ends. The client shows it with the bonus's sum.
  void DeferWins();

  /// The reply's "spinResult", less what the house adds.
  Json Result() const;
};

}  // namespace Pelzo::Sandbox
