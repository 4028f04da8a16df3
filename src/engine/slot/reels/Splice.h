#pragma once

#include <algorithm>
#include <cstdint>
#include <cstdlib>
#include <optional>

namespace Pelzo::Games {

/// Feeds the rest layout of a stop into a turning ring, one place for each step, at the end where places come round.
/// So a reel reaches any stop within one lap, and no name changes before the player's eyes.
struct Splice {
  /// How many places of the layout are in the ring by now.
  std::int64_t Separation(std::int64_t step) const { return std::abs(step - startStep) + lead; }
  bool IsComplete(std::int64_t step) const { return Separation(step) >= ringSize; }

  /// The place of the layout that a ring position shows. There is none while it still shows the passing strip.
  std::optional<int> PlaceAt(int position, std::int64_t step) const {
    const std::int64_t missing = std::max<std::int64_t>(ringSize - Separation(step), 0);
    const std::int64_t place = backward ? position - missing : position + missing;
    return place >= 0 && place < ringSize ? std::optional<int>(place) : std::nullopt;
  }

  int ringSize = 0;
  bool backward = false;
  /// The strip index of the layout's first place.
  int firstIndex = 0;
  std::int64_t startStep = 0;
  /// 1 where the splice takes over the newest place too, so that symbols and empty places go on taking turns.
  int lead = 0;
};

}  // namespace Pelzo::Games
