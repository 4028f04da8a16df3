#include "progressives/meters/Odometer.h"
#include "tests/support/Stage.h"

namespace Pelzo {
namespace {

class OdometerTest : public Stage {
 protected:
  /// Feeds it as a pool does that grows from `from`, and gives the pool's last value.
  std::int64_t Grow(std::int64_t from, float perSecond, double seconds, std::int64_t last = -1) {
    std::int64_t value = from;
    for (double time = FrameLength; time < seconds + 1e-6; time += FrameLength) {
      value = from + static_cast<std::int64_t>(perSecond * time);
      odometer.ChangeMeter(value, perSecond, last);
      odometer.Advance(FrameLength);
    }
    return value;
  }

  /// A blurred digit reads "~".
  std::string Reading() const {
    std::string text;
    for (const OdometerDigit& digit : odometer.Digits()) text += digit.speed == 17 ? '~' : '0' + digit.value;
    return text;
  }

  Odometer odometer;
};

TEST_F(OdometerTest, FastPlacesBlurAndTheOthersKeepTrueCount) {
  const struct {
    std::int64_t from;
    float perSecond;
    double seconds;
    std::string reading;
  } cases[] = {
      {1000, 10, 30.05, "1300"},   {1000, 10.5f, 30, "131~"}, {1'000'000, 250, 61, "10152~~"}, {999, 2, 0.75, "1000"},
      {99'990, 40, 0.4, "10000~"}, {1009, 1, 1.5, "1010"},    {100, 0.5f, 23, "111"},          {998, 0.9f, 3, "1000"},
  };
  for (const auto& [from, perSecond, seconds, reading] : cases) {
    odometer.SetMeter(from);
    Grow(from, perSecond, seconds);
    EXPECT_EQ(Reading(), reading) << from << " at " << perSecond;
  }
}

TEST_F(OdometerTest, LongFramesLoseNoSteps) {
  odometer.SetMeter(100'000);
  odometer.ChangeMeter(100'000, 10, -1);
  for (int i = 0; i < 400; ++i) odometer.Advance(0.25f);
  EXPECT_EQ(Reading(), "101000");
}

TEST_F(OdometerTest, ACountEndsExactlyOnItsKnownAmountAndStaysThere) {
  for (const std::int64_t last : {957, 2'345}) {
    odometer.SetMeter(900);
    Grow(900, (last - 900) / 3.f, 4, last);
    EXPECT_EQ(Reading(), std::to_string(last));
    EXPECT_FALSE(odometer.IsRolling());
  }
}

TEST_F(OdometerTest, AValueThatIsFarOffIsPutRightAtOnceWhenIdleAndAtTheNextRollOverWhenRolling) {
  odometer.SetMeter(1'000'000);
  odometer.ChangeMeter(1'040'000, 0.1f, -1);
  EXPECT_EQ(Reading(), "1000000");
  odometer.ChangeMeter(1'060'000, 0.1f, -1);
  EXPECT_EQ(Reading(), "1060000");

  Grow(1'060'000, 20, 1);
  Grow(2'000'000, 20, 3);
  EXPECT_THAT(Reading(), testing::StartsWith("10600"));
  Grow(2'000'060, 20, 1);
  EXPECT_THAT(Reading(), testing::StartsWith("20000"));
}

TEST_F(OdometerTest, SlowerGrowthTakesOverAtTheNextRollOver) {
  odometer.SetMeter(100'000);
  Grow(Grow(100'000, 50, 1), 2, 3);
  EXPECT_EQ(odometer.Digits().back().speed, 2);
}

TEST_F(OdometerTest, APoolThatWasWonStandsStillOnItsPrize) {
  odometer.SetMeter(100'000);
  Grow(100'000, 250, 1);
  odometer.ChangeMeter(100'321, 0, -1);
  odometer.Advance(1);
  EXPECT_EQ(Reading(), "100321");
}

TEST_F(OdometerTest, AResetToTheValueThatItBeganAtShows) {
  odometer.SetMeter(1000);
  Grow(1000, 0.5f, 9);
  odometer.SetMeter(1000);
  EXPECT_EQ(Reading(), "1000");
  odometer.SetMeter(-4);
  EXPECT_EQ(Reading(), "0");
}

}  // namespace
}  // namespace Pelzo
