/*
 * Plays machines whose bonus asks the player to pick, and checks what each reply shows and when
 * coins are paid. Start builds a machine around one rule and makes the scripted spin that brings
 * the bonus; Request sends one answer and keeps the round, the reply and the running payout. That
 * payout spans a whole test, so a win paid too early or twice shows up in it.
 */
#include <gmock/gmock.h>

#include "sandbox/house/Call.h"
#include "sandbox/machines/maths/Machine.h"

namespace Pelzo::Sandbox {
namespace {

/// Every spin of its machine wins 10 coins on its line, and brings the bonus with four symbols.
struct PickGameTest : testing::Test {
  void Start(const char* rule) {
    Json file = Json::parse(R"({"reels": {"BaseGame": {"rows": 2, "lines": "0000", "pays": {"BN": [1]},
                                                       "strips": ["BN A", "BN A", "BN A", "BN A"]}}})");
    file["rules"] = Json::array({Json::parse(rule)});
    file["rules"][0].update({{"at", "BaseGame/ReelPick"}, {"trigger", {{"symbol", "BN"}}}, {"prizes", {1, 20, 300}}});
    machine.emplace("Test", file);
    round = {.bet = {0, 10}, .script = Json::parse(R"([{"line": "BN BN BN BN"}])")};
    Request("{}");
  }
  void Request(const char* params) {
    const Json choice = Json::parse(params);
    const Spin spin = machine->Play(round, choice, machine->EmptyPots(), chance);
    // The round goes on from its stored form, so whatever Stored left out would be missing at the
    // next request. When Play throws, this line is not reached.
    round = Round::Restore(spin.round.Stored());
    paid += spin.payout;
    result = spin.Result();
    bonus = result["SpinResult"]["PickBonus"];
  }

  std::mt19937_64 generator;
  Chance chance{generator};
  std::optional<Machine> machine;
  Round round;
  Json result, bonus;
  std::int64_t paid = 0;
};

TEST_F(PickGameTest, PicksAreShownOneByOneAndPaidWithTheLast) {
  Start(R"({"rule": "Picks", "picks": 2})");
  EXPECT_EQ(bonus["PreviousPicks"], Json::array());
  const Json stops = result["SpinResult"]["ReelStops"];

  Request(R"({"ClientResponse": {"pick": "3"}})");
  EXPECT_EQ(bonus["Values"].size(), 1);
  EXPECT_EQ(At(result, "NextLocation.MachineState.SpinResult.ReelStops"), stops);
  EXPECT_EQ(paid, 0);
  // Symbol 3 is already taken, the four symbols are numbered 0 to 3, and the last answer picks
  // nothing.
  for (const char* wrong : {R"({"ClientResponse": {"pick": "3"}})", R"({"ClientResponse": {"pick": "4"}})", "{}"}) {
    EXPECT_THROW(Request(wrong), Refused) << wrong;
  }

  Request(R"({"ClientResponse": {"pick": "0"}})");
  EXPECT_FALSE(round.open);
  EXPECT_EQ(bonus["Values"].size(), 4);
  EXPECT_EQ(paid, 10 + bonus["Values"]["3"].get<int>() + bonus["Values"]["0"].get<int>());
}

TEST_F(PickGameTest, CyclesKeepTheLastValuesBackAndPayTheFirstOfEach) {
  Start(R"({"rule": "PickCycles", "cycles": [2, 1]})");
  const std::vector<int> first = bonus["Rounds"][0]["AvailablePicks"];
  EXPECT_FALSE(bonus["Rounds"][1].contains("AvailablePicks"));
  EXPECT_THROW(Request("{}"), Refused);

  Request(R"({"powerhitData": {"PickedIndices": {"0": [3, 0], "1": [2]}}})");
  EXPECT_FALSE(round.open);
  // The first cycle pays its first two values although symbols 3 and 0 were picked: the number of
  // picks counts, not their places.
  EXPECT_EQ(paid, 10 + first[0] + first[1] + bonus["Rounds"][1]["AvailablePicks"][0].get<int>());
}

TEST_F(PickGameTest, ThePickBeforeFreeGamesPaysWhatItShowsAndBeginsTheirTotal) {
  machine.emplace("Test", Json::parse(R"({
    "reels": {"BaseGame": {"rows": 1, "lines": "000", "pays": {}, "strips": ["SC", "SC", "SC"]}, "FreeGames": {"like": "BaseGame"}},
    "rules": [{"rule": "PickBeforeFreeGames", "trigger": {"symbol": "SC"}, "games": 2, "picks": ["A", "B"], "prizes": [3, 7]},
              {"rule": "FreeGames"}]})"));
  round = {.bet = {0, 10}};
  Request("{}");
  EXPECT_EQ(At(result, "NextLocation.Scene"), "PickScreen");
  EXPECT_THROW(Request(R"({"ClientResponse": {"pick": "C"}})"), Refused);

  Request(R"({"ClientResponse": {"pick": "B"}})");
  // With a bet of 10 the prizes 3 and 7 become 30 and 70, in either order. B is the second pick
  // and so gets wins[1].
  const std::vector<std::int64_t> wins = At(result, "SpinResult.BonusPickParameters.AvailablePickWins");
  ASSERT_THAT(wins, testing::UnorderedElementsAre(30, 70));
  // These are the two free games. Their lines pay nothing, so the total stays at what the pick
  // won.
  Request("{}");
  Request("{}");
  EXPECT_EQ(At(result, "NextLocation.Scene"), "BaseGame");
  EXPECT_EQ(At(result, "SpinResult.FreeGamesParameters.TotalFreeGamesWin"), wins[1]);
  EXPECT_EQ(paid, wins[1]);
}

}  // namespace
}  // namespace Pelzo::Sandbox
