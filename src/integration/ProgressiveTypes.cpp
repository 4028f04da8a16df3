/*
 * Builds each key as a sum in which the bet stop is a term of its own, so a key can move to
 * another stop without its names.
 */
#include "integration/ProgressiveTypes.h"

namespace Pelzo {
namespace {

constexpr std::uint32_t BetStopScalar = 29;

std::uint32_t HashOfName(std::string_view name) {
  return static_cast<std::uint32_t>(std::hash<std::string_view>()(name));
}

}  // namespace

int GetProgressiveIdentifier(std::string_view game, std::string_view level, ProgressiveTriggerType trigger,
                             int betStop) {
  const std::uint32_t ofGame = 17 * (17 * 23 + static_cast<std::uint32_t>(trigger)) + HashOfName(game);
  return ChangeProgressiveIdentifierBetStop(static_cast<int>(289 * ofGame + 17 * HashOfName(level)), 0, betStop);
}

int ChangeProgressiveIdentifierBetStop(int identifier, int previousBetStop, int newBetStop) {
  // Unsigned, so it wraps instead of overflowing. From stop 2 to 5 it adds 29 * 3 = 87.
  const std::uint32_t stops = static_cast<std::uint32_t>(newBetStop) - static_cast<std::uint32_t>(previousBetStop);
  return static_cast<int>(static_cast<std::uint32_t>(identifier) + BetStopScalar * stops);
}

}  // namespace Pelzo
