/*
 * Reads what starts a feature and tests a spin for it. Fire collects the symbol's cells, from the
 * window or from the longest run on a line, and compares their number with the count.
 */
#include "sandbox/machines/rules/Trigger.h"

#include "sandbox/machines/maths/Entry.h"

namespace Pelzo::Sandbox {

Trigger::Trigger(const Json& source) {
  const Entry entry(source);
  symbol = entry.at("symbol");
  count = entry.value("count", 3);
  onLine = entry.value("onLine", false);
  pays = entry.value("pays", 0);
  entry.RefuseUnknownKeys();
}

int Trigger::Fire(Spin& spin, const std::string& winName) const {
  Win win = onLine ? LongestRun(spin)
                   : Win{.kind = Win::Kind::BonusTrigger, .cells = spin.reels->CellsOf(spin.stops, symbol)};
  const int shown = static_cast<int>(win.cells.size());
  // With a count of 3, two symbols tease.
  if (shown == count - 1) spin.marks.insert("Tease");
  if (shown < count) return 0;
  win.name = winName;
  // Without "pays" this is 0, but the win is still added and shows the cells.
  win.basePay = pays * spin.LineBet();
  spin.wins.push_back(std::move(win));
  return shown;
}

Win Trigger::LongestRun(const Spin& spin) const {
  Win longest;
  for (int line = 0; line < spin.reels->LineCount(); ++line) {
    std::vector<Cell> run = spin.reels->RunOf(spin.stops, line, symbol);
    // Among runs of equal length the first line stays. Without a run the cells stay empty, and
    // Fire counts 0.
    if (run.size() > longest.cells.size()) longest = {.line = line, .cells = std::move(run)};
  }
  return longest;
}

}  // namespace Pelzo::Sandbox
