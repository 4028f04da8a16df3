#pragma once

#include <string>
#include <string_view>

/// Small texts of the lobby. The "%DT%" that they replace is `Placeholder`, in runtime/text.
namespace Pelzo::Casino::CasinoUtils {

/// "1st", "12th", "103rd".
std::string ConvertNumberToRankString(int rank);
/// 50 percent extra is "1.5x", and 100 is "2x".
std::string ConvertToMultiplier(int percentExtra);
/// "+25%".
std::string ConvertToPercentage(int percentExtra);
/// As much of a player's name as a small card has room for.
std::string_view ShortenName(std::string_view name);

}  // namespace Pelzo::Casino::CasinoUtils
