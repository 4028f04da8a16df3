/*
 * Converts between VIP tiers and their names through the enum's Boost.Describe data.
 */
#include "model/player/VIPTier.h"

#include <boost/describe/enum_from_string.hpp>
#include <boost/describe/enum_to_string.hpp>

namespace Pelzo::Casino::VIPTier {

Tiers EvalTier(std::string_view name) {
  Tiers tier = Tiers::Bronze;
  // An unknown name leaves the variable untouched, so the Bronze set above is the fallback.
  boost::describe::enum_from_string(std::string(name).c_str(), tier);
  return tier;
}

std::string_view GetTierString(Tiers tier) {
  return tier == Tiers::BlackDiamond ? "Black Diamond" : boost::describe::enum_to_string(tier, "Bronze");
}

}  // namespace Pelzo::Casino::VIPTier
