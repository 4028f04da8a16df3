/*
 * Plays a spin, its twelve free games and the wheel after them from scripted lines, and checks how
 * many pointers are announced on the way and what they pay in the end.
 */
#include <gmock/gmock.h>

#include "sandbox/machines/maths/Machine.h"

namespace Pelzo::Sandbox {
namespace {

TEST(PointerWheelTest, PointsBecomePointersAndEachPointerPaysItsWedgeOnce) {
  // The wheel always stops on wedge 1, so the pointers read 1, 3, 9, 5 and 7.
  const Machine machine{"Test", Json::parse(R"({
    "reels": {"BaseGame": {"rows": 1, "lines": "00000", "pays": {}, "strips": ["BN A", "BN A", "BN A", "BN A", "BN A"]},
              "FreeGames": {"like": "BaseGame"}},
    "jackpots": {"Mini": {"type": "Linked", "seed": 50, "perHour": 1}},
    "rules": [{"rule": "FreeGames", "trigger": {"symbol": "BN"}, "games": 12},
              {"rule": "PointerWheel", "symbol": "BN", "wedges": "0 1 0 2 0 Mini 0 16 0 4",
               "weights": [0, 1, 0, 0, 0, 0, 0, 0, 0, 0]}]})")};
  const auto lineOf = [](int symbols) {
    std::string line;
    for (int reel = 0; reel < 5; ++reel) line += reel < symbols ? "BN " : "A ";
    return line;
  };
  // Pointers start at symbols - 2, every 4 points add one, and five is the most. They pay 1, 2, 4,
  // 50 (the seed of Mini) and 16 bets in turn, so four pay 57. Once symbols - 2 + points / 4
  // reaches 13, as with 3 and 48, another 400 bets come on top.
  const struct {
    int symbols, points, pointers, bets;
  } cases[] = {{3, 3, 1, 1},    {3, 4, 2, 3},   {5, 0, 3, 7},    {4, 8, 4, 57},  {3, 47, 5, 73},
               {3, 48, 5, 473}, {4, 43, 5, 73}, {4, 44, 5, 473}, {5, 39, 5, 73}, {5, 40, 5, 473}};
  std::mt19937_64 generator;
  Chance chance(generator);
  const Json choice;
  for (const auto& [symbols, points, pointers, bets] : cases) {
    Round round{.bet = {0, 10}};
    round.script.push_back({{"line", lineOf(symbols)}});
    // 47 points become nine lines of five symbols and one of two; a count of zero or less gives a
    // line without any.
    for (int game = 0; game < 12; ++game) round.script.push_back({{"line", lineOf(points - 5 * game)}});
    std::int64_t paid = 0;
    int announced = symbols - 2;
    for (int request = 0; request < 14; ++request) {
      const Spin spin = machine.Play(round, choice, machine.EmptyPots(), chance);
      round = Round::Restore(spin.round.Stored());
      paid += spin.payout;
      const Json told = spin.Result()["SpinResult"]["WheelPointersParameters"];
      EXPECT_EQ(told["WheelPointers"], announced += told["WheelPointersAwardedForSpin"].get<int>());
      // One spin, twelve games and one last request make 14. Free games that show three or more
      // symbols must not add games, or the round would still be open.
      ASSERT_EQ(round.open, request < 13);
    }
    EXPECT_EQ(announced, pointers) << symbols << " symbols, " << points << " points";
    EXPECT_EQ(paid, 10 * bets) << symbols << " symbols, " << points << " points";
  }
}

}  // namespace
}  // namespace Pelzo::Sandbox
