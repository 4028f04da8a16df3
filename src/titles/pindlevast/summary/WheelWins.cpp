/*
 * Turns the server's outcome into a sorted list of wins and adds them up. The constructor reads
 * the wedge under each pointer, fills in jackpots without coins, and then sorts. The sums count a
 * leading part of that list. Numbers stay in total bets until MultiplierWin turns their sum into
 * coins, while jackpots are in coins from the start.
 */
#include "titles/pindlevast/summary/WheelWins.h"

#include <algorithm>
#include <charconv>
#include <ranges>
#include "model/ClampedSum.h"
#include "titles/pindlevast/wheel/PindleWheelUtilities.h"

namespace Pelzo::Games {

namespace {

/// Both come from the server, and may be anything.
std::int64_t CoinsOfBets(std::int64_t bets, std::int64_t totalBet) {
  std::int64_t coins = 0;
  // A product too large for 64 bits counts as 0 and does not wrap round.
  return __builtin_mul_overflow(bets, totalBet, &coins) ? 0 : coins;
}

WheelWin WinOfWedge(const WheelOutcome& outcome, int wedge) {
  const std::string& text = outcome.wheelStopValues[wedge];
  const char* const last = text.data() + text.size();
  std::int64_t bets = 0;
  const auto [end, error] = std::from_chars(text.data(), last, bets);
  // The whole text must be a number: "25" is 25 bets, but "25x" stops early and is taken as a
  // jackpot's level.
  if (error == std::errc() && end == last) return {.amount = bets, .wheelStop = wedge};

  const auto hit = outcome.awardedProgressives.find(text);
  return {.amount = hit == outcome.awardedProgressives.end() ? 0 : hit->second,
          .wheelStop = wedge,
          .progressiveName = text};
}

}  // namespace

WheelWins::WheelWins(const WheelOutcome& outcome) : totalBet(outcome.totalBet), mayhem(outcome.mayhemTriggered) {
  const int wheelSize = static_cast<int>(outcome.wheelStopValues.size());
  for (const int wedge : PindleWheelUtilities::GetWedgeIndices(outcome.stop, outcome.pointerCount, wheelSize)) {
    wins.push_back(WinOfWedge(outcome, wedge));
  }
  // This must wait until all wins are read, as the others' sum includes mayhem. With a total win
  // of 5000, a bet of 100 and a number of 10 bets, an unknown jackpot gets 4000. A second unknown
  // one then finds nothing left and stays at 0.
  for (WheelWin& win : wins) {
    if (!win.IsProgressive() || win.amount > 0) continue;
    const std::int64_t others = std::max<std::int64_t>(Total(Count(), true), 0);
    // Taking the larger first keeps the result from going below 0 when the others already exceed
    // the server's total.
    win.amount = std::max(outcome.totalWin, others) - others;
  }
  Sort();
}

/// Of equal amounts, the later pointer's comes first.
void WheelWins::Sort() {
  // The stable sort keeps equal amounts in the order it finds them, so they are reversed
  // beforehand.
  std::ranges::reverse(wins);
  std::ranges::stable_sort(wins, {}, &WheelWin::amount);
  int progressives = 0;
  for (WheelWin& win : wins) win.progressiveIndex = win.IsProgressive() ? progressives++ : -1;
}

SummaryType WheelWins::Type() const {
  using enum SummaryType;
  const auto progressives = std::ranges::count_if(wins, &WheelWin::IsProgressive);
  if (progressives == 0) return NoProgressives;
  if (progressives > 1) return mayhem ? MayhemTwoProgressives : MixedTwoProgressives;
  // A lone jackpot has this type even in mayhem.
  if (Count() == 1) return ProgressiveOnly;
  return mayhem ? MayhemOneProgressive : MixedOneProgressive;
}

std::int64_t WheelWins::MayhemAward() const { return mayhem ? CoinsOfBets(MayhemBets, totalBet) : 0; }

std::int64_t WheelWins::Multiplier(int shown) const {
  std::int64_t bets = 0;
  // A count above the number of wins simply takes them all; it must not be negative.
  for (const WheelWin& win : wins | std::views::take(shown)) {
    if (!win.IsProgressive()) bets = Casino::ClampedSum(bets, win.amount);
  }
  return bets;
}

std::int64_t WheelWins::MultiplierWin(int shown) const { return CoinsOfBets(Multiplier(shown), totalBet); }

std::int64_t WheelWins::Total(int shown, bool withMayhem) const {
  std::int64_t total = Casino::ClampedSum(MultiplierWin(shown), withMayhem ? MayhemAward() : 0);
  for (const WheelWin& win : wins | std::views::take(shown)) {
    if (win.IsProgressive()) total = Casino::ClampedSum(total, win.amount);
  }
  return total;
}

}  // namespace Pelzo::Games
