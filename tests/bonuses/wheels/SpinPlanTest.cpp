#include "bonuses/wheels/spin/SpinPlan.h"

#include <gtest/gtest.h>

#include "bonuses/wheels/spin/WheelRotation.h"

namespace Pelzo::Games {
namespace {

SpinTuning TuningOf(double sign, double creep = 45, double minSpinTime = 5) {
  return {sign * 720, sign * 360, sign * 30, sign * creep, 2, minSpinTime};
}

double SecondsToRest(SpinPlan& plan, double atMost = 60) {
  double seconds = 0;
  for (; plan.IsSpinning() && seconds < atMost; seconds += 0.02) plan.Advance(0.02);
  return seconds;
}

double AngleBetween(double a, double b) { return std::abs(std::remainder(a - b, 360)); }

TEST(SpinPlan, TheCoastClosesTheGapAndIsPaddedWithWholeTurns) {
  for (const auto& [minSpinTime, coast] : {std::pair(5.0, 0.348), {8.0, 3.348}}) {
    SpinPlan plan(TuningOf(1, 45, minSpinTime), 0, 200);
    plan.AimAt(270);
    EXPECT_NEAR(plan.Info(SpinState::Accelerate).SpinDistance(), 664.44, 0.01);
    EXPECT_NEAR(plan.Info(SpinState::Decelerate).SpinDistance(), 750, 0.01);
    EXPECT_NEAR(plan.Info(SpinState::Creep).StateDuration, 1.5, 0.001);
    EXPECT_NEAR(plan.Info(SpinState::Coast).StateDuration, coast, 0.001);
  }
}

TEST(SpinPlan, EndsOnItsAngleWhateverTheThrowAndHoweverLateItIsAimed) {
  for (const double throwSpeed : {-1500.0, -100.0, 0.0, 359.0, 1500.0}) {
    for (const double aimedAfter : {0.0, 0.3, 9.0}) {
      for (int stop = 0; stop < 16; ++stop) {
        SCOPED_TRACE(testing::Message() << throwSpeed << " " << aimedAfter << " " << stop);
        SpinPlan plan(TuningOf(throwSpeed < 0 ? -1 : 1, stop % 2 * 45), 23.0 * stop, throwSpeed);
        const double waited = SecondsToRest(plan, aimedAfter);
        plan.AimAt(360 - 22.5 * stop);
        EXPECT_GT(waited + SecondsToRest(plan), 4.95);
        EXPECT_LT(AngleBetween(plan.Angle(), -22.5 * stop), 0.01);
      }
    }
  }
}

TEST(SpinPlan, ASlowingWheelKeepsItsAimAndFinishesOnIt) {
  SpinPlan plan(TuningOf(1), 0, 200);
  plan.AimAt(90);
  while (plan.State() != SpinState::Decelerate) plan.Advance(0.02);
  plan.AimAt(180);
  plan.Finish();
  EXPECT_FALSE(plan.IsSpinning());
  EXPECT_EQ(plan.Angle(), 90);
}

}  // namespace
}  // namespace Pelzo::Games
