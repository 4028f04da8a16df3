#pragma once

#include <cstdint>

namespace Pelzo::Games {

/// What the parameters of every bonus have in common.
struct IBonusParameters {
  /// Of the bonus so far.
  std::int64_t TotalBonusWin = 0;
  /// Of the spin that started the bonus.
  std::int64_t TotalBaseGameWin = 0;

  bool operator==(const IBonusParameters&) const = default;
};

}  // namespace Pelzo::Games
