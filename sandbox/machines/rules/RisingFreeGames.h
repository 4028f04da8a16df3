#pragma once

#include "sandbox/machines/rules/FreeGames.h"

namespace Pelzo::Sandbox {

/// Free games that take their "multipliers" in order. Further games keep the last.
class RisingFreeGames : public FreeGames {
 public:
  explicit RisingFreeGames(const Entry& entry)
      : FreeGames(entry), ladder(entry.at("multipliers").get<std::vector<int>>()) {}

 protected:
  int MultiplierOf(int used, Chance&) const override { return ladder.at(std::min<int>(used, ladder.size() - 1)); }

 private:
  std::vector<int> ladder;
};

}  // namespace Pelzo::Sandbox
