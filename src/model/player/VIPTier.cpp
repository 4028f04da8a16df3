#include "model/player/VIPTier.h"

#include <algorithm>
#include <array>

namespace Pelzo::Casino::VIPTier {
namespace {

constexpr std::array<std::string_view, Count> ServerNames{"Bronze",   "Silver",  "Gold",        "Platinum",
                                                          "Sapphire", "Diamond", "BlackDiamond"};

}  // namespace

Tiers EvalTier(std::string_view name) {
  const auto found = std::ranges::find(ServerNames, name);
  return found != ServerNames.end() ? static_cast<Tiers>(found - ServerNames.begin()) : Tiers::Bronze;
}

std::string_view GetTierString(Tiers tier) {
  if (tier == Tiers::BlackDiamond) return "Black Diamond";
  const auto index = static_cast<std::size_t>(tier);
  return ServerNames[index < ServerNames.size() ? index : 0];
}

}  // namespace Pelzo::Casino::VIPTier
