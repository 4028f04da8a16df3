#pragma once

#include "sandbox/house/House.h"
#include "sandbox/machines/Catalogue.h"

namespace Pelzo::Sandbox {

/// Gives experience for paid spins, and with it levels, their rewards, and the bets and titles that they open.
class Levels {
 public:
  Levels(House& house, const Catalogue& catalogue);

 private:
  void Configure(Call& call);
  void Announce(Call& call);
  void GiveExperience(Call& call, const FinishedRound& round);
  void LevelUp(Call& call, int level);
  void WriteProgress(PlayerId player, int experience);
  void PushTopBet(Call& call);

  int LevelOf(PlayerId player);
  int CostOfLeaving(int level) const { return level * rules.at("costPerLevel").get<int>(); }
  int TopBetStopAt(int level) const;
  /// What reaching a level brings, as the record's "nextLevel" tells it.
  Json RewardsOf(int level) const;

  House& house;
  const Catalogue& catalogue;
  const Json& rules = house.rules.at("levels");
};

}  // namespace Pelzo::Sandbox
