#include <fmt/format.h>
#include <gmock/gmock.h>

#include "sandbox/house/Scenario.h"
#include "sandbox/machines/Catalogue.h"
#include "sandbox/machines/maths/Simulation.h"

namespace Pelzo::Sandbox {
namespace {

TEST(Reels, ALinePaysItsBestRunFromTheLeft) {
  const std::pair<std::string, std::string> cases[] = {
      {"A A A B", "A 3 10"},      {"A WD A A", "A 4 40"}, {"WD WD WD B", "WD 3 30"}, {"WD WD WD A", "A 4 40"},
      {"WD WD WD WD", "WD 4 90"}, {"B A A A", ""},        {"A A B A", ""},           {"SC WD SC SC", ""},
  };
  const Reels reels(Json::parse(R"({"rows": 2, "lines": "1111", "pays": {"A": [1, 4], "B": [1, 2], "WD": [3, 9]},
                                    "strips": ["A B WD SC", "A B WD SC", "SC WD B A", "B A SC WD"]})"));
  std::mt19937_64 generator;
  Chance chance(generator);
  for (const auto& [line, expected] : cases) {
    std::string paid;
    for (const Win& win : reels.LineWins(reels.Draw(chance, WordsOf(line)), 10)) {
      paid += fmt::format("{} {} {}", win.name, win.cells.size(), win.Amount());
    }
    EXPECT_EQ(paid, expected) << line;
  }
}

TEST(AMachine, IsRefusedWithAMisspeltKeyOrSymbolWhereverItStands) {
  const std::pair<const char*, const char*> cases[] = {
      {R"("rules": [{"rule": "FreeGames", "trigger": {"symbol": "SC"}, "games": 10, "retriger": 5}])", "retriger"},
      {R"("rules": [{"rule": "FreeGames", "trigger": {"symbol": "SC", "cuont": 4}, "games": 10}])", "cuont"},
      {R"("jackpots": {"Grand": {"type": "Linked", "seed": 150, "perHour": 10, "overlya": true}})", "overlya"},
      {R"("reels": {"BaseGame": {"rows": 1, "lines": "0", "strips": ["A"], "pays": {"A": [1]}, "wlid": "A"}})", "wlid"},
      {R"("cheat": {})", "cheat"},
      {R"("reels": {"BaseGame": {"rows": 1, "lines": "0", "strips": ["SC"], "pays": {}}},
          "rules": [{"rule": "FreeGames", "trigger": {"symbol": "CS"}, "games": 10}])",
       "CS"},
  };
  for (const auto& [part, key] : cases) {
    EXPECT_THAT([&] { Machine("Gems", Json::parse(fmt::format(R"({{"lineCount": 1, {}}})", part))); },
                testing::ThrowsMessage<std::runtime_error>(testing::HasSubstr(fmt::format("\"{}\"", key))));
  }
}

TEST(AMachine, GivesNoMoreFreeGamesThanItsMostHoweverOftenTheyAreWon) {
  const Machine machine("Gems", Json::parse(R"({
      "reels": {"BaseGame": {"rows": 1, "lines": "000", "pays": {}, "strips": ["SC", "SC", "SC"]}, "FreeGames": {"like": "BaseGame"}},
      "rules": [{"rule": "FreeGames", "trigger": {"symbol": "SC"}, "games": 2, "retrigger": 3, "most": 6}]})"));
  std::mt19937_64 generator;
  Chance chance(generator);
  Round round{.bet = {0, 10}};
  int spins = 0;
  do {
    round = machine.Play(round, {}, {}, chance).round;
  } while (++spins < 20 && round.open);
  EXPECT_EQ(spins, 1 + 6);
}

TEST(EveryMachine, PlaysEachCheatToItsEndAndPaysWhatItsRepliesTell) {
  std::mt19937_64 generator;
  Chance chance(generator);
  for (const auto& [id, machine] : Catalogue(Scenario().Rules())) {
    EXPECT_EQ(9000 % machine.LineCount(), 0) << id;
    for (int code = 0; !machine.Cheat(code).is_null(); ++code) {
      SCOPED_TRACE(id + " " + machine.Info()["CheatCodes"][code].dump());
      Round round{.bet = {2, 45'000}, .script = machine.Cheat(code)};
      std::int64_t told = 0, paid = 0;
      do {
        const Json choice = machine.Choose(round, chance);
        const Spin spin = machine.Play(round, choice, machine.EmptyPots(), chance);
        told += spin.Result()["SpinResult"]["Winnings"]["Total"].get<std::int64_t>() + spin.casinoPrize;
        paid += spin.payout;
        round = Round::Restore(Json::parse(spin.round.Stored().dump()));
      } while (round.open);
      EXPECT_EQ(paid, told);
    }
  }
}

TEST(AWheel, HasTheClientWithholdOnlyWhatItPaysOfTheTriggersWin) {
  std::mt19937_64 generator;
  Chance chance(generator);
  const Catalogue machines(Scenario().Rules());
  const Machine& machine = machines.at("Sorrel");
  for (const std::string wedge : {"Coins", "FreeGames"}) {
    const Json script = {{{"is", "Wheel"}}, {{"is", wedge}}};
    const Spin trigger = machine.Play({.bet = {2, 45'000}, .script = script}, {}, machine.EmptyPots(), chance);
    const Spin wheel = machine.Play(trigger.round, {}, machine.EmptyPots(), chance);
    ASSERT_GT(trigger.Total(), 0);
    EXPECT_EQ(wheel.Result()["SpinResult"]["WheelBonusParameters"]["TotalBaseGameWin"], wheel.payout - wheel.Total());
  }
}

/// Also just after it was won, and at every bet, as both are reckoned in bets.
TEST(EveryMachine, HasNoSymbolThatPaysMoreThanItsHighestJackpot) {
  for (const auto& [id, machine] : Catalogue(Scenario().Rules())) {
    if (machine.EmptyPots().empty()) continue;
    double jackpot = 0;
    for (const auto& [level, pot] : machine.EmptyPots()) jackpot = std::max(jackpot, pot.seed);
    for (const auto& [scene, reels] : At(machine.File(), "reels").items()) {
      for (const auto& [symbol, pays] : At(reels, "pays").items()) {
        EXPECT_LT(pays.back().get<double>() / machine.LineCount(), jackpot) << id << " " << symbol;
      }
    }
  }
}

// A title whose last round cannot be read would be out of order for this player.
TEST(ARound, IsTakenUpAsThisAndTheFirstSandboxesKeepIt) {
  EXPECT_EQ(Round::Restore(Round{.jackpots = {{"Mini", 300}}}.Stored()).jackpots.at("Mini"), 300);
  const Round old = Round::Restore(Json::parse(R"({"betStop": 0, "bet": 9000, "at": "FreeGames/Reels", "open": true,
      "won": 500, "deferred": 200, "jackpots": 300, "notes": null, "script": null})"));
  EXPECT_TRUE(old.open);
  EXPECT_EQ(old.won, 500);
}

// The bounds are wide, as so few rounds vary much. tools/simulate holds a million against the true ones.
TEST(EveryMachine, ReturnsMostOfWhatItTakes) {
  for (const auto& [id, machine] : Catalogue(Scenario().Rules())) {
    const Simulation figures = Simulation::Run(machine, {{2, 45'000}}, 40'000, 1);
    EXPECT_NEAR(figures.Return(), 0.95, 0.12) << id << ": " << figures.Summary();
    EXPECT_LE(figures.OneIn("win"), 5) << id;
  }
}

}  // namespace
}  // namespace Pelzo::Sandbox
