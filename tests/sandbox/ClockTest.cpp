#include "tests/sandbox/SandboxGame.h"

namespace Pelzo::Sandbox {
namespace {

/// A player on a computer whose clock is set.
class ComputersClock : public SandboxGame {
 protected:
  ComputersClock() {
    now = ScenarioStartTime;
    Reopen(scenario);
    LogIn();
  }

  bool Pays(const char* bonus) {
    const auto before = Coins();
    Ask(std::string("minigame/play/") + bonus + "Minigame");
    return Coins() > before;
  }

  const std::string scenario = "daily-wheel";
};

TEST_F(ComputersClock, OfAYearAheadKeepsNobodyWaitingOnceItIsRight) {
  const std::int64_t right = now;
  now += 365 * Day + 7 * Hour;
  EXPECT_TRUE(Pays("DailyBonus"));
  EXPECT_TRUE(Pays("HourlyBonus"));

  now = right;
  Reopen(scenario);
  EXPECT_FALSE(Pays("DailyBonus"));
  EXPECT_FALSE(Pays("HourlyBonus"));
  now += Hour;
  EXPECT_TRUE(Pays("HourlyBonus"));
  now = MidnightAfter(now) - 1;
  EXPECT_FALSE(Pays("DailyBonus"));
  for (int day = 0; day < 3; ++day) {
    now = MidnightAfter(now);
    EXPECT_TRUE(Pays("DailyBonus")) << day;
    EXPECT_FALSE(Pays("DailyBonus")) << day;
  }
}

// The client ignores a record that is older than its last.
TEST_F(ComputersClock, SetBackJustBeforeARestartLeavesTheRecordsInTheirOrder) {
  const auto time = [&] { return At(ReplyIn(Ask("account/authenticate")), "data.player.updatedTime"); };
  now += 50'000;
  const Json before = time();
  now -= Hour;
  EXPECT_EQ(ReplyIn(Ask("account/login/email"))["success"], false);
  Reopen(scenario);
  EXPECT_GE(time(), before);
}

TEST_F(ComputersClock, SetBackOverAMidnightBringsNoDayTwice) {
  now = MidnightAfter(now) + Minute;
  EXPECT_TRUE(Pays("DailyBonus"));
  now -= Hour;
  EXPECT_FALSE(Pays("DailyBonus"));
  now += 2 * Hour;
  EXPECT_FALSE(Pays("DailyBonus"));
  now = MidnightAfter(now);
  EXPECT_TRUE(Pays("DailyBonus"));
}

TEST_F(ComputersClock, SetBackADayBringsTheNextDayAtTheNextMidnight) {
  EXPECT_TRUE(Pays("DailyBonus"));
  now -= Day;
  EXPECT_FALSE(Pays("DailyBonus"));
  now = MidnightAfter(now);
  EXPECT_TRUE(Pays("DailyBonus"));
}

}  // namespace
}  // namespace Pelzo::Sandbox
