/*
 * Reads from a machine's file how often a mark is to come up, and sets the simulated figures
 * against that.
 */
#include "sandbox/simulate/Promise.h"

#include <fmt/format.h>

#include <cmath>

namespace Pelzo::Sandbox {

std::vector<Promise> Promise::Of(const Machine& machine) {
  std::vector<Promise> promises;
  for (const auto& [name, file] : At(machine.File(), "promises").items()) {
    const Entry entry(file);
    Promise& promise = promises.emplace_back();
    promise.name = name;
    promise.mark = entry.at("is");
    // Infinity stands for a promise that names no frequency.
    promise.oneIn = entry.value("oneIn", HUGE_VAL);
    // Zero means that no bets are promised, and the report then leaves them out.
    promise.bets = entry.value("bets", 0.0);
    entry.RefuseUnknownKeys();
  }
  return promises;
}

std::string Promise::Report(const Simulation& figures) const {
  std::string text = fmt::format("{} in {:.1f}", name, figures.OneIn(mark));
  if (bets > 0) text += fmt::format(" ({:.1f} bets)", figures.BetsAfter(mark));
  return IsKept(figures) ? text : text + " BROKEN";
}

}  // namespace Pelzo::Sandbox
