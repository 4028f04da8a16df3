#pragma once

#include <array>
#include <cstdint>
#include <string>
#include <vector>

namespace Pelzo::Sandbox {

/// A reel and a row, both from 0.
using Cell = std::array<int, 2>;

struct Win {
  /// With the numbers that the client knows them by.
  enum class Kind { Scatter = 1, Line = 2, BonusTrigger = 3, Overlay = 4 };

  Kind kind = Kind::Line;
  std::string name;
  int line = 0;
  std::vector<Cell> cells;
  /// Coins, before the multiplier.
  std::int64_t basePay = 0;
  int multiplier = 1;
  /// The level, if it is a jackpot.
  std::string jackpot;

  std::int64_t Amount() const { return basePay * multiplier; }
};

}  // namespace Pelzo::Sandbox
