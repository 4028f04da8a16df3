/*
 * Plays many rounds on a machine and adds up where the coins came from. Run follows a round
 * through its requests until it closes; the rules choose the params, and the pots grow with each
 * request. The other methods only divide the sums that Run has gathered.
 */
#include "sandbox/machines/maths/Simulation.h"

#include <fmt/format.h>

#include <cmath>

namespace Pelzo::Sandbox {
namespace {

constexpr double HoursPerRequest = 4.0 / 3600;

// Growth is added before a hit empties the pot, so a pot just won starts again from 0. Only paid
// requests count as spins.
void Grow(Pots& pots, const Spin& spin) {
  for (auto& [level, pot] : pots) {
    pot.hours += HoursPerRequest;
    pot.spins += spin.paid;
    if (spin.hits.contains(level)) pot.Empty();
  }
}

const char* PlaceOf(const Spin& spin) {
  if (spin.paid) return "reels";
  return spin.location.scene == "FreeGames" ? "free games" : "other bonuses";
}

}  // namespace

Simulation Simulation::Run(const Machine& machine, const Habit& habit, int rounds, std::uint64_t seed) {
  std::mt19937_64 generator(seed);
  Chance chance(generator);
  Pots pots = machine.EmptyPots();
  Simulation figures{.rounds = rounds, .wagered = rounds * machine.WagerOf(habit.bet)};
  for (int i = 0; i < rounds; ++i) {
    if (i % habit.roundsPerSession == 0) {
      for (auto& [level, pot] : pots) pot.hours += habit.hoursBetweenSessions;
    }
    Round round{.bet = habit.bet};
    std::set<std::string> marks;
    double bets = 0;
    do {
      const Json choice = machine.Choose(round, chance);
      // The choice must be made before this, since the round is moved away here and comes back
      // from the spin below.
      Spin spin = machine.Play(std::move(round), choice, pots, chance);
      std::int64_t jackpots = 0;
      for (const auto& [level, coins] : spin.hits) jackpots += coins;
      figures.won["jackpots"] += jackpots;
      // Jackpots are taken out so that their coins do not count twice: a paid spin that totals 500
      // with a hit of 400 adds 400 to "jackpots" and 100 to "reels".
      figures.won[PlaceOf(spin)] += spin.Total() + spin.casinoPrize - jackpots;
      if (!spin.paid) bets += static_cast<double>(spin.Total()) / static_cast<double>(habit.bet.total);
      Grow(pots, spin);
      marks.merge(spin.marks);
      round = std::move(spin.round);
    } while (round.open);
    for (const std::string& mark : marks) {
      ++figures.roundsWith[mark];
      figures.betsAfter[mark] += bets;
    }
  }
  return figures;
}

double Simulation::Return() const {
  std::int64_t all = 0;
  for (const auto& [place, coins] : won) all += coins;
  return static_cast<double>(all) / static_cast<double>(wagered);
}

double Simulation::OneIn(const std::string& mark) const {
  // A mark that never came up gives infinity; one in 50 of 10,000 rounds gives 200.
  return roundsWith.contains(mark) ? static_cast<double>(rounds) / roundsWith.at(mark) : HUGE_VAL;
}

double Simulation::BetsAfter(const std::string& mark) const {
  return roundsWith.contains(mark) ? betsAfter.at(mark) / roundsWith.at(mark) : 0;
}

std::string Simulation::Summary() const {
  std::string text = fmt::format("return {:.1f} % (", 100 * Return());
  for (const auto& [place, coins] : won) {
    if (coins > 0)
      text += fmt::format("{} {:.1f}, ", place, 100. * static_cast<double>(coins) / static_cast<double>(wagered));
  }
  return text.replace(text.size() - 2, 2, ")");
}

}  // namespace Pelzo::Sandbox
