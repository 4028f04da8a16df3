#pragma once

#include <boost/describe.hpp>
#include <cstdint>
#include <map>
#include <string>
#include <vector>

namespace Pelzo::Games {

BOOST_DEFINE_ENUM_CLASS(SummaryType, NoProgressives, ProgressiveOnly, MixedOneProgressive, MixedTwoProgressives,
                        MayhemOneProgressive, MayhemTwoProgressives)

/// What one pointer reads.
struct WheelWin {
  bool IsProgressive() const { return !progressiveName.empty(); }

  /// Total bets; for a jackpot, coins.
  std::int64_t amount = 0;
  int wheelStop = 0;
  /// Its place among the jackpots that were won, or -1.
  int progressiveIndex = -1;
  std::string progressiveName;
};

/// What the server has told of a spin of the wheel.
struct WheelOutcome {
  std::vector<std::string> wheelStopValues;
  int stop = 0;
  int pointerCount = 1;
  bool mayhemTriggered = false;
  std::int64_t totalBet = 0;
  std::int64_t totalWin = 0;
  /// Coins by level.
  std::map<std::string, std::int64_t> awardedProgressives;
};

/// The wins of a spin in the order in which they are shown, which is the smallest first, and their sums.
class WheelWins {
 public:
  static constexpr int MayhemBets = 400;

  WheelWins() = default;
  /// A jackpot whose coins are not known gets what the other wins leave of the server's total.
  explicit WheelWins(const WheelOutcome& outcome);

  const std::vector<WheelWin>& List() const { return wins; }
  int Count() const { return static_cast<int>(wins.size()); }
  SummaryType Type() const;
  std::int64_t TotalBet() const { return totalBet; }
  bool HasMayhem() const { return mayhem; }
  std::int64_t MayhemAward() const;

  // These count the first so many wins.
  std::int64_t Multiplier(int shown) const;
  std::int64_t MultiplierWin(int shown) const;
  std::int64_t Total(int shown, bool withMayhem) const;

 private:
  void Sort();

  std::vector<WheelWin> wins;
  std::int64_t totalBet = 0;
  bool mayhem = false;
};

}  // namespace Pelzo::Games
