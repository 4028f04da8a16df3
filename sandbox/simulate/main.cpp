#include <fmt/format.h>

#include <future>

#include "sandbox/house/Scenario.h"
#include "sandbox/machines/Catalogue.h"
#include "sandbox/machines/maths/Simulation.h"

namespace {

using namespace Pelzo::Sandbox;

/// The lowest stop at which every jackpot can be won.
constexpr int BetStop = 2;

bool PlaysWell(const Simulation& figures) {
  const bool hasBonuses = figures.roundsWith.contains("bonus");
  const bool bonusesAreDue = !hasBonuses || (figures.OneIn("bonus") >= 40 && figures.OneIn("bonus") <= 80);
  return figures.Return() >= 0.92 && figures.Return() <= 0.98 && figures.OneIn("win") <= 5 && bonusesAreDue;
}

bool Report(const Machine& machine, Bet bet, int rounds) {
  std::vector<std::future<Simulation>> runs;
  for (const int seed : {1, 2, 3}) {
    runs.push_back(std::async(std::launch::async, Simulation::Run, std::cref(machine), bet, rounds, seed));
  }
  bool well = true;
  for (auto& run : runs) {
    const Simulation figures = run.get();
    fmt::print("{:<11}{}{}\n", machine.Id(), figures.Summary(), PlaysWell(figures) ? "" : "  OUT OF BOUNDS");
    well &= PlaysWell(figures);
  }
  return well;
}

}  // namespace

// pelzo-simulate [TITLE [ROUNDS]] plays on three seeds, and fails unless each title keeps within the bounds.
int main(int count, char** arguments) try {
  const Json rules = Scenario().Rules();
  const Catalogue catalogue(rules);
  const std::string title = count > 1 ? arguments[1] : "";
  if (!title.empty() && !catalogue.contains(title)) throw std::invalid_argument("There is no machine " + title + ".");
  const int rounds = count > 2 ? std::stoi(arguments[2]) : 1'000'000;

  bool well = true;
  for (const auto& [id, machine] : catalogue) {
    if (title.empty() || id == title) well &= Report(machine, {BetStop, rules["bets"][BetStop]["coins"]}, rounds);
  }
  if (well) return 0;
  fmt::print("A title should return 92 to 98 %, win in every fifth round, and have a bonus every 40 to 80.\n");
  return 1;
} catch (const std::exception& failure) {
  fmt::print(stderr, "{}\n", failure.what());
  return 1;
}
