/*
 * Checks two ways of shortening a number for display: as one finished text, and as a value kept
 * apart from its suffix. Both tests walk a table of number, options and expected result, so a new
 * case is one more row.
 */
#include "model/NumberAbbreviationUtility.h"

#include <gtest/gtest.h>

namespace Pelzo::Casino::NumberAbbreviationUtility {
namespace {

// With rounding on, the suffix follows the rounded value: 999'400 stays at 999K, while 999'500
// rounds up to a thousand thousands and so reads 1 Million. One decimal is shown below 100 of a
// unit, as in 12.4K, and none in 123K.
TEST(NumberAbbreviation, ShortensByRange) {
  const std::tuple<std::int64_t, Abbreviation, const char*> cases[] = {
      {999, {}, "999"},
      {-5'000, {}, "-5,000"},
      {123'456, {.minimumDigitThreshold = 1'000'000}, "123,456"},
      {1'000, {}, "1K"},
      {12'365, {}, "12.4K"},
      {12'365, {.round = false}, "12.3K"},
      {99'960, {}, "100K"},
      {123'456, {}, "123K"},
      {123'456, {.round = false}, "123.4K"},
      {999'400, {}, "999K"},
      {999'500, {}, "1 Million"},
      {999'999'999, {}, "1 Billion"},
      {2'500'000'000'000, {}, "2.5 Tillion"},
      {2'500'000'000'000, {.shortenedIdentifier = true}, "2.5T"},
      {INT64_MAX, {}, "9223.4 Quadrillion"},
  };
  for (const auto& [number, how, text] : cases) EXPECT_EQ(GetAbbreviatedNumber(number, how), text);
}

// 1'234'567 becomes 1.234567 millions, which "0.###" rounds to 1.235. From 100 millions on,
// upperPartDecimals decides instead of the format: 123.456789 gives 123 without it and 123.5 with
// 1.
TEST(NumberAbbreviation, KeptApartLeavesThousandsWhole) {
  const std::tuple<std::int64_t, Abbreviation, double, const char*> cases[] = {
      {250'000, {}, 250'000, ""},
      {1'234'567, {.returnFormat = "0.###"}, 1.235, " Million"},
      {123'456'789, {.returnFormat = "0.###"}, 123, " Million"},
      {123'456'789, {.returnFormat = "0.###", .upperPartDecimals = 1}, 123.5, " Million"},
  };
  for (const auto& [number, how, value, modifier] : cases) {
    const AbbreviatedNumber abbreviated = GetAbbreviatedNumberWithSeperation(number, how);
    EXPECT_EQ(abbreviated.value, value);
    EXPECT_EQ(abbreviated.modifier, modifier);
  }
}

}  // namespace
}  // namespace Pelzo::Casino::NumberAbbreviationUtility
