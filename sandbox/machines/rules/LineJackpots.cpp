#include "sandbox/machines/rules/LineJackpots.h"

namespace Pelzo::Sandbox {

LineJackpots::LineJackpots(const Entry& entry)
    : trigger(entry.at("trigger")),
      symbol(entry["trigger"].at("symbol")),
      leastCount(entry["trigger"].value("count", 3)),
      levels(entry.at("levels")) {}

void LineJackpots::Play(Spin& spin) const {
  const int shown = spin.reels ? trigger.Fire(spin, symbol) : 0;
  if (shown == 0) return;
  const std::size_t index = std::min<std::size_t>(shown - leastCount, levels.size() - 1);
  Win& win = spin.wins.back();
  win.jackpot = levels[index];
  win.basePay = spin.TakeJackpot(win.jackpot);

  // The win meter counts the levels from the top, and shows this amount in place of the spin's win.
  const std::string rank = std::to_string(levels.size() - index);
  spin.reply["SpinResult"]["Progressive"] = {{"Trigger_P" + rank, true}, {"Amount_P" + rank, spin.Total()}};
}

}  // namespace Pelzo::Sandbox
