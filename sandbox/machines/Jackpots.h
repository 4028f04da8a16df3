#pragma once

#include "sandbox/house/House.h"
#include "sandbox/machines/Catalogue.h"

namespace Pelzo::Sandbox {

/// Keeps the pots of all titles, and tells the client of their values and their hits.
class Jackpots {
 public:
  Jackpots(House& house, const Catalogue& catalogue);

  /// As they stand now for this player.
  Pots PotsOf(PlayerId player, const Machine& machine);
  /// Lets a paid spin feed the personal pots, and tells of that before the reply. It comes before the draw, so that
  /// their counters rise whatever the spin wins.
  void Feed(Call& call, const Machine& machine);
  /// Empties the pots that a spin has hit, and tells of that before the reply.
  void Settle(Call& call, const Spin& spin);
  /// Empties a linked pot that another player has won, and tells of that.
  void AwardToAnother(Call& call, const Machine& machine, const std::string& level, const Bet& bet);

 private:
  void OfferBets(Call& call, const std::string& machineId);
  void PushValues(Call& call);
  void PushValuesIfDue(Call& call);
  Json Update(PlayerId player, const std::vector<const Machine*>& machines);
  /// Tells the meters, and brings the popup if nothing else of the round is to come.
  void Announce(Call& call, const Spin& spin);
  Json HitData(const Machine& machine, const std::map<std::string, std::int64_t>& hits) const;
  Json ByBetStop(double bets) const;
  void Restart(PlayerId player, const Machine& machine, const std::string& level, std::int64_t spins = 0);

  House& house;
  const Catalogue& catalogue;
};

}  // namespace Pelzo::Sandbox
