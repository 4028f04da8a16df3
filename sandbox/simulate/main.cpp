#include <fmt/format.h>

#include <future>

#include "runtime/base/Print.h"
#include "sandbox/house/Scenario.h"
#include "sandbox/machines/Catalogue.h"
#include "sandbox/simulate/Promise.h"
#include "sandbox/simulate/Week.h"

namespace {

using namespace Pelzo::Sandbox;

using Habit = Simulation::Habit;

/// What levelling up pays for each coin that is wagered at a bet stop.
double LevelRewards(const Json& rules, const Machine& machine, int stop) {
  const Json& levels = rules.at("levels");
  const Json& bets = rules.at("bets");
  const int doublesFrom = levels.at("topBetDoublesFrom");
  const bool mayCountDouble = stop + 1 == std::ssize(bets) || bets[stop + 1].at("level") > doublesFrom;
  const int experience = levels.at("perSpin").get<int>() + stop * levels.at("perHigherStop").get<int>();
  const double coins = experience * levels.at("coinsPerLevel").get<double>() / levels.at("costPerLevel").get<double>();
  return (mayCountDouble ? 2 : 1) * coins / machine.WagerOf({stop, bets[stop].at("coins")});
}

/// The most that they pay at any of the bets that win what this one does.
double MostLevelRewards(const Json& rules, const Machine& machine, const Bet& bet) {
  double most = 0;
  for (int stop = 0; stop < std::ssize(rules.at("bets")); ++stop) {
    if (machine.IsEligible({stop}) == machine.IsEligible(bet))
      most = std::max(most, LevelRewards(rules, machine, stop));
  }
  return most;
}

bool PlaysWell(const Simulation& figures) {
  const bool hasBonuses = figures.roundsWith.contains("bonus");
  const bool bonusesAreDue = !hasBonuses || (figures.OneIn("bonus") >= 40 && figures.OneIn("bonus") <= 80);
  return figures.Return() >= 0.92 && figures.Return() <= 0.97 && figures.OneIn("win") <= 5 && bonusesAreDue;
}

/// How often a round has what players look forward to.
std::string Chances(const Simulation& figures, const std::vector<Promise>& promises) {
  std::string text =
      fmt::format("a win in {:.1f} rounds, a big win in {:.1f}", figures.OneIn("win"), figures.OneIn("big"));
  for (const Promise& promise : promises) text += ", " + promise.Report(figures);
  return text;
}

bool Report(const Json& rules, const Machine& machine, const Habit& habit, int rounds) {
  const double levelRewards = MostLevelRewards(rules, machine, habit.bet);
  // A bet that wins fewer jackpots need not keep what is promised of them.
  const std::vector<Promise> promises = machine.IsEligible(habit.bet) ? Promise::Of(machine) : std::vector<Promise>();
  std::vector<std::future<Simulation>> runs;
  for (const int seed : {1, 2, 3}) {
    runs.push_back(std::async(std::launch::async, Simulation::Run, std::cref(machine), habit, rounds, seed));
  }
  bool well = true;
  for (auto& run : runs) {
    const Simulation figures = run.get();
    // Jackpots that have grown for a day pay more than their share, yet never more than the player stakes.
    const bool isWell = (habit.hoursBetweenSessions > 0 || PlaysWell(figures)) && figures.Return() + levelRewards < 1;
    fmt::print("{:<11}{:>9}{} levels up to {:.1f} %, {}; {}{}\n", machine.Id(), habit.bet.total,
               habit.hoursBetweenSessions > 0 ? " daily" : "", 100 * levelRewards, figures.Summary(),
               Chances(figures, promises), isWell ? "" : "  OUT OF BOUNDS");
    const auto isKept = [&](const Promise& promise) { return promise.IsKept(figures); };
    well &= isWell && std::ranges::all_of(promises, isKept);
  }
  return well;
}

}  // namespace

// pelzo-simulate [TITLE [ROUNDS]] plays at the highest bet, at the lowest if that wins fewer jackpots, and as somebody
// who comes once a day for a hundred spins, each on three seeds. It fails unless each title keeps within the bounds.
int main(int count, char** arguments) try {
  const Json rules = Scenario().Rules();
  const Catalogue catalogue(rules);
  const std::string title = count > 1 ? arguments[1] : "";
  if (title == "week") return PlayWeek() ? 0 : 1;
  if (!title.empty() && !catalogue.contains(title)) throw std::invalid_argument("There is no machine " + title + ".");
  const int rounds = count > 2 ? std::stoi(arguments[2]) : 1'000'000;

  const int top = std::ssize(rules["bets"]) - 1;
  const Bet lowest{0, rules["bets"][0]["coins"]};
  const Bet highest{top, rules["bets"][top]["coins"]};
  bool well = true;
  fmt::print(
      "{:<11}{:>9} (daily: for a hundred spins a day), what comes back of it and where, and in how many rounds each "
      "mark "
      "comes once\n",
      "Title", "Bet");
  for (const auto& [id, machine] : catalogue) {
    if (!title.empty() && id != title) continue;
    if (!machine.IsEligible(lowest)) well &= Report(rules, machine, {lowest}, rounds);
    well &= Report(rules, machine, {highest}, rounds);
    well &= Report(rules, machine, {highest, 100, 24}, rounds);
  }
  if (well) return 0;
  fmt::print(
      "A title should return 92 to 97 %, and less than 100 % with the rewards of levels or after a day's rest. It "
      "should win in every fifth round, have a bonus every 40 to 80, and keep the \"promises\" of its file.\n");
  return 1;
} catch (const std::exception& failure) {
  Pelzo::Print("{}\n", failure.what());
  return 1;
}
