#include "model/utils/CasinoUtils.h"

#include <fmt/format.h>

#include <array>
#include <cmath>

#include "runtime/base/Text.h"

namespace Pelzo::Casino::CasinoUtils {

std::string ConvertNumberToRankString(int rank) {
  constexpr std::array Suffixes{"th", "st", "nd", "rd"};
  const int lastDigit = rank % 10;
  const bool irregular = rank / 10 % 10 != 1 && lastDigit >= 1 && lastDigit <= 3;
  return fmt::format("{}{}", rank, Suffixes[irregular ? lastDigit : 0]);
}

std::string ConvertToMultiplier(int percentExtra) {
  // Halves round up, as people expect. Left to the formatter, 1.25 would show as 1.2.
  const double tenths = std::round((percentExtra + 100.0) / 10);
  return fmt::format("{:.{}f}x", tenths / 10, percentExtra % 100 == 0 ? 0 : 1);
}

std::string ConvertToPercentage(int percentExtra) { return fmt::format("+{}%", percentExtra); }

std::string_view ShortenName(std::string_view name) {
  constexpr int MostLetters = 24;
  std::size_t end = 0;
  for (int i = 0; i < MostLetters && end < name.size(); ++i) end += FirstCharacter(name.substr(end)).size();
  return name.substr(0, end);
}

}  // namespace Pelzo::Casino::CasinoUtils
