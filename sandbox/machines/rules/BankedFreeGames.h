#pragma once

#include "sandbox/machines/rules/FreeGames.h"

namespace Pelzo::Sandbox {

/// Free games in which a symbol banks a point, one on each reel at most. A jackpot is the player's as soon as the
/// points reach its level. The last game pays what it held then.
///
///     {"rule": "BankedFreeGames", "games": 10, "symbol": "JP", "levels": {"Minor": 8, "Major": 16}, …}
///
/// A game is marked "Banked" and the points that it added, as in "Banked2". A level's win is named as in "PROG_Minor".
class BankedFreeGames : public FreeGames {
 public:
  explicit BankedFreeGames(const Entry& entry)
      : FreeGames(entry), symbol(entry.at("symbol")), levels(entry.at("levels")) {}

  void Play(Spin& spin) const override;

 private:
  void Bank(Spin& spin) const;

  std::string symbol;
  Json levels;
};

}  // namespace Pelzo::Sandbox
