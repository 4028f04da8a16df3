#include "model/CoinUtils.h"

#include "tests/support/Stage.h"
#include "tests/support/TextRecorder.h"

namespace Pelzo::Casino::CoinUtils {
namespace {

using testing::ElementsAre;

class CoinCount : public Stage {
 protected:
  /// Every text of a whole count, at four frames a second, and "done" where it called back.
  std::vector<std::string> Count(const CoinChange& change) {
    auto& field = Spawn<TextRecorder>();
    App().RunFrame(0.25);
    field.Run(IterateCoinChange(field, change, [&field] { field.SetText("done"); }));
    EXPECT_EQ(field.history.size(), 1u) << "The first step is taken at once, and the end never is.";
    for (int frame = 0; frame < 10; ++frame) App().RunFrame(0.25);
    return field.history;
  }
};

TEST_F(CoinCount, StepsEvenlyAndEndsOnTheExactAmount) {
  EXPECT_THAT(Count({0, 1000, 1}), ElementsAre("250", "500", "750", "1,000", "1,000", "done"));
}

TEST_F(CoinCount, GoingDownOrTakingNoTimeShowsTheEndAtOnce) {
  EXPECT_THAT(Count({100, 50, 0.5f}), ElementsAre("50", "50", "50", "done"));
  EXPECT_THAT(Count({0, 70, 0}), ElementsAre("70", "70", "done"));
}

TEST_F(CoinCount, AShortEasedCountJumpsToItsEnd) {
  EXPECT_THAT(Count({0, 1000, 0.5f, Ease::EaseIn}), ElementsAre("689", "941", "1,000", "done"));
}

TEST_F(CoinCount, FillsItsPatternAndMarksAMultiplier) {
  EXPECT_THAT(Count({.endCoins = 4, .duration = 0.5f, .textValue = "%DT% or %DT%", .isMultiplierValue = true}),
              ElementsAre("2 or 2x", "4 or 4x", "4 or 4x", "done"));
}

TEST(CoinText, ReadsBackWhatItWroteAndNothingElse) {
  for (const std::int64_t coins : {0L, -1'234L, 1'234'567L, 9'007'199'254'740'993L}) {
    EXPECT_EQ(ConvertCoinStringToNumber(ConvertNumberToCoinString(coins)), coins);
  }
  for (const char* text : {"", "FREE", "1.5", "12K", "99,999,999,999,999,999,999"}) {
    EXPECT_EQ(ConvertCoinStringToNumber(text), std::nullopt) << text;
  }
}

}  // namespace
}  // namespace Pelzo::Casino::CoinUtils
