#include "sandbox/machines/maths/Simulation.h"

#include <fmt/format.h>

#include <cmath>

namespace Pelzo::Sandbox {
namespace {

constexpr double HoursPerRequest = 4.0 / 3600;

void Grow(Pots& pots, const Spin& spin) {
  for (auto& [level, pot] : pots) {
    pot.hours += HoursPerRequest;
    pot.spins += spin.paid;
    if (spin.hits.contains(level)) pot.Empty();
  }
}

}  // namespace

Simulation Simulation::Run(const Machine& machine, Bet bet, int rounds, std::uint64_t seed) {
  std::mt19937_64 generator(seed);
  Chance chance(generator);
  Pots pots = machine.EmptyPots();
  Simulation figures{.rounds = rounds, .wagered = rounds * machine.WagerOf(bet)};
  for (int i = 0; i < rounds; ++i) {
    Round round{.bet = bet};
    std::set<std::string> marks;
    do {
      const Json choice = machine.Choose(round, chance);
      Spin spin = machine.Play(std::move(round), choice, pots, chance);
      figures.won += spin.payout;
      Grow(pots, spin);
      marks.merge(spin.marks);
      round = std::move(spin.round);
    } while (round.open);
    for (const std::string& mark : marks) ++figures.roundsWith[mark];
  }
  return figures;
}

double Simulation::OneIn(const std::string& mark) const {
  return roundsWith.contains(mark) ? static_cast<double>(rounds) / roundsWith.at(mark) : HUGE_VAL;
}

std::string Simulation::Summary() const {
  std::string text = fmt::format("return {:.1f} %; one round in:", 100 * Return());
  for (const auto& [mark, count] : roundsWith) text += fmt::format(" {} {:.1f},", mark, OneIn(mark));
  text.pop_back();
  return text;
}

}  // namespace Pelzo::Sandbox
