#pragma once

#include <compare>

namespace Pelzo::Games {

/// A cell of the symbol window. Both count from 0, and row 0 is the top one.
struct SymbolLocation {
  auto operator<=>(const SymbolLocation&) const = default;

  int reel = 0;
  int row = 0;
};

}  // namespace Pelzo::Games
