#pragma once

#include "sandbox/machines/Jackpots.h"

namespace Pelzo::Sandbox {

/// Seats players at the machines: it charges and pays, and keeps for each player and title the round, the last spin
/// and the power hit. It trusts nothing that the client says of money.
class Machines {
 public:
  Machines(House& house, const Catalogue& catalogue, Jackpots& jackpots);

 private:
  void Enter(Call& call);
  void Exit(Call& call);
  void Play(Call& call);
  void SetPowerHit(Call& call);
  void PlayMadeUpMachine(Call& call);

  /// It refuses a title that is unknown or locked.
  const Machine& MachineOf(const Call& call);
  /// It refuses a stop that is unknown or locked.
  Bet BetOf(const Call& call);
  /// That of the player's last spin in any game, or the highest below it that is open to the player and can be paid.
  int UsualStopOf(PlayerId player, const Machine& machine) const;
  Round StartRound(Call& call, const Machine& machine);
  void EndRound(Call& call, const Spin& spin);
  /// With one popup at most, for all that the round has won: that of a jackpot that was the whole round, that of a big
  /// win, or else the offer to share a bonus.
  void Celebrate(Call& call, const Spin& spin);
  Json BetStopsOf(const Machine& machine) const;
  /// The steps of the ladder that such a win reaches, from the lowest. Each is a tier of the client's win meter, and
  /// has the popup that bears the tier's name, if any. A jackpot is never called a small win, however few bets it is.
  std::vector<Json> TiersOf(std::int64_t won, bool withJackpot, const Bet& bet) const;
  bool AreMadeUp() const { return house.rules.value("madeUpMachines", false); }

  House& house;
  const Catalogue& catalogue;
  Jackpots& jackpots;
};

}  // namespace Pelzo::Sandbox
