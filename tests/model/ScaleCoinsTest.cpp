/*
 * Checks that ScaleCoins multiplies a whole amount by a float factor without losing coins, both
 * when it cuts off the fraction and when it rounds to the nearest even.
 */
#include "model/ScaleCoins.h"

#include <gtest/gtest.h>

#include <limits>

namespace Pelzo::Casino {

// The factor counts as a decimal of seven digits: 1.15f lies just below 1.15, yet 100 gives 115,
// and a third acts as 0.3333333. Halves go to the even neighbour, so 2.5 becomes 2 and 3.5 becomes
// 4. Too large a product stops at the largest amount, and a factor that is not a number gives 0.
TEST(ScaleCoins, IsExactUntilItsOneRounding) {
  constexpr auto Most = std::numeric_limits<std::int64_t>::max();
  const struct {
    std::int64_t amount;
    float factor;
    std::int64_t truncated, rounded;
  } cases[] = {{100, 1.15f, 115, 115},
               {3, 1.25f, 3, 4},
               {5, 0.5f, 2, 2},
               {7, 0.5f, 3, 4},
               {-7, 0.5f, -3, -4},
               {7, -0.1f, 0, -1},
               {9'000'000'000'000'000'001, 1, 9'000'000'000'000'000'001, 9'000'000'000'000'000'001},
               {1'000'000'000'000, 1.f / 3, 333'333'300'000, 333'333'300'000},
               {3, 2e9f, 6'000'000'000, 6'000'000'000},
               {Most, 3e38f, Most, Most},
               {Most, 1e-38f, 0, 0},
               {5, 0, 0, 0},
               {5, std::numeric_limits<float>::quiet_NaN(), 0, 0}};
  for (const auto& [amount, factor, truncated, rounded] : cases) {
    EXPECT_EQ(ScaleCoins(amount, factor), truncated) << amount << " x " << factor;
    EXPECT_EQ(ScaleCoins(amount, factor, CoinRounding::NearestEven), rounded) << amount << " x " << factor;
  }
}

}  // namespace Pelzo::Casino
