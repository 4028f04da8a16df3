#pragma once

#include "sandbox/machines/Jackpots.h"

namespace Pelzo::Sandbox {

class WebHost;

/// The computer's players. They fill the tournaments, and now and then one wins a small jackpot.
class Rivals {
 public:
  Rivals(House& house, const WebHost& web, const Catalogue& catalogue, Jackpots& jackpots);

  /// The leaderboard's entries, without ranks, when that share of the tournament has passed. They depend on nothing
  /// else.
  std::vector<Json> In(std::int64_t tournament, double progress) const;

 private:
  void WinJackpotIfDue(Call& call);

  House& house;
  const WebHost& web;
  const Catalogue& catalogue;
  Jackpots& jackpots;
  const Json& rules = house.rules.at("rivals");
};

}  // namespace Pelzo::Sandbox
