#pragma once

#include <boost/describe/enum.hpp>
#include <string_view>

/// The VIP tiers and their names.
namespace Pelzo::Casino::VIPTier {

BOOST_DEFINE_ENUM_CLASS(Tiers, Bronze, Silver, Gold, Platinum, Sapphire, Diamond, BlackDiamond)
inline constexpr int Count = 7;

/// The tier that the server names exactly so, as "BlackDiamond". Any other text is `Bronze`.
Tiers EvalTier(std::string_view name);
/// The name that the player sees, as "Black Diamond".
std::string_view GetTierString(Tiers tier);

}  // namespace Pelzo::Casino::VIPTier
