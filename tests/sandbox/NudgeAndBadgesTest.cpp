#include <gmock/gmock.h>

#include "sandbox/machines/maths/Machine.h"

namespace Pelzo::Sandbox {

namespace {

struct NudgeAndBadgesTest : testing::Test {
  Spin Play(int betStop) { return machine.Play({.bet = {betStop, 10}}, choice, machine.EmptyPots(), chance); }

  const Machine machine{"Test", Json::parse(R"({
    "reels": {"BaseGame": {"rows": 1, "lines": "000", "pays": {"WD": [1]}, "strips": ["A B WD", "WD A B", "B WD A"]}},
    "overlayBetStop": 2, "jackpots": {"Level1": {"type": "Linked", "seed": 20, "perHour": 1, "overlay": true}},
    "rules": [{"rule": "Nudge", "symbol": "WD"},
              {"rule": "Badges", "counts": [1, 1, 3], "halfStopOneIn": 4, "levels": {"Level1": 1}}]})")};
  const Json choice;
  std::mt19937_64 generator;
  Chance chance{generator};
};

TEST_F(NudgeAndBadgesTest, AWildAboveTheWindowComesDownAndPays) {
  // For each reel, the final stop of each first one.
  constexpr int Final[3][3] = {{2, 1, 2}, {0, 0, 2}, {0, 1, 1}};
  for (int i = 0; i < 100; ++i) {
    const Spin spin = Play(0);
    const std::vector<int> before = spin.Result()["SpinResult"]["PreNudgeReelStops"];
    EXPECT_THAT(spin.stops, testing::ElementsAre(Final[0][before[0]], Final[1][before[1]], Final[2][before[2]]));
    EXPECT_EQ(spin.Total(), spin.stops == Stops({2, 0, 1}) ? 10 : 0);
  }
}

TEST_F(NudgeAndBadgesTest, ExactlyThePairsThatTheClientCelebratesWinAndNoneAtALowBet) {
  std::set<int> codes[2];
  for (int i = 0; i < 400; ++i) {
    const bool high = i % 2;
    const Spin spin = Play(high ? 2 : 1);
    const std::vector<int> presence = spin.Result()["Progressives"]["Overlays"]["Presence"];
    codes[high].insert(presence.begin(), presence.end());
    EXPECT_GE(std::ranges::count(presence, 0), 1);
    const bool pair = presence[1] == 1 && (presence[0] == 1 || presence[2] == 1);
    EXPECT_EQ(spin.Total() >= 200, pair);
    EXPECT_EQ(spin.hits.contains("Level1"), pair);
  }
  EXPECT_THAT(codes[0], testing::ElementsAre(0, 3, 4));
  EXPECT_THAT(codes[1], testing::ElementsAre(0, 1, 2));
}

}  // namespace

}  // namespace Pelzo::Sandbox
