#include "engine/flow/forwarders/WinMatch.h"

#include "model/ClampedSum.h"

namespace Pelzo::Games {

void WinMatch::Describe(Description<WinMatch>& d) {
  d.Field("winName", &WinMatch::winName)
      .Field("winType", &WinMatch::winType)
      .Field("numRequiredSymbols", &WinMatch::numRequiredSymbols);
}

bool WinMatch::Matches(const IWinData& win) const {
  return win.WinName == winName && win.WinType == winType &&
         (numRequiredSymbols == AnyCount || numRequiredSymbols == std::ssize(win.SymbolLocations));
}

bool WinMatch::MatchesAny(const WinList& wins) const {
  return std::ranges::any_of(wins, [this](const IWinData& win) { return Matches(win); });
}

const IWinData* FindWinNamed(const WinList& wins, const std::vector<std::string>& names) {
  const auto found = std::ranges::find_first_of(wins, names, {}, &IWinData::WinName);
  return found == wins.end() ? nullptr : &*found;
}

std::int64_t WinAmount(const WinList& wins, ThresholdType type) {
  std::int64_t amount = 0;
  for (const IWinData& win : wins) {
    amount =
        type == ThresholdType::TotalWin ? Casino::ClampedSum(amount, win.AwardValue) : std::max(amount, win.AwardValue);
  }
  return amount;
}

}  // namespace Pelzo::Games
