#include "runtime/text/NumberFormat.h"

#include <gtest/gtest.h>

namespace Pelzo {
namespace {

TEST(NumberFormat, WritesEachFormAndRoundsHalvesAwayFromZero) {
  const std::tuple<double, const char*, const char*> cases[] = {
      {1234567, "n0", "1,234,567"},
      {999.5, "N0", "1,000"},
      {-123456.5, "n0", "-123,457"},
      {-0.4, "n0", "0"},
      {1234.5, "N2", "1,234.50"},
      {2.5, "0", "3"},
      {1.15, "0.#", "1.2"},
      {1.005, "0.0#", "1.01"},
      {9.96, "0.#", "10"},
      {9.96, "0.0", "10.0"},
      {0.25, "0.###", "0.25"},
      {1234, "0.#", "1234"},
      {5, "00", "05"},
      {123, "D2", "123"},
      {1e6, "", "1000000"},
      {1.235, "", "1.235"},
  };
  for (const auto& [number, form, text] : cases) EXPECT_EQ(FormatNumber(number, form), text) << form;
}

TEST(NumberFormat, KeepsEveryDigitOfAnInteger) {
  EXPECT_EQ(FormatNumber(INT64_MAX, "n0"), "9,223,372,036,854,775,807");
  EXPECT_EQ(FormatNumber(INT64_MIN, "n0"), "-9,223,372,036,854,775,808");
}

TEST(NumberFormat, RefusesAnUnknownForm) { EXPECT_THROW(FormatNumber(1, "x4"), std::invalid_argument); }

}  // namespace
}  // namespace Pelzo
