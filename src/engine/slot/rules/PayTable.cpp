#include "engine/slot/rules/PayTable.h"

#include <fmt/ranges.h>

#include <ranges>

#include "engine/slot/rules/SymbolPortrait.h"
#include "integration/ICabinetManager.h"
#include "runtime/text/NumberFormat.h"
#include "runtime/text/TextPattern.h"

namespace Pelzo::Games {

PELZO_REGISTER(PayTable);

void PayTable::Describe(Description<PayTable>& d) {
  d.Base<CardSpread>()
      .Field("pays", &PayTable::pays)
      .Field("card", &PayTable::card, Required)
      .Field("reelContainer", &PayTable::reelContainer, Required)
      .Field("lineBetLabel", &PayTable::lineBetLabel);
}

void PayTable::Deal() {
  const std::int64_t lineBet = Instance<ICabinetManager>().GetCurrentDashConfiguration().WagerPerLine;
  SetText(lineBetLabel, FormatNumber(lineBet, "n0"));
  for (std::size_t i = 0; i < pays.size(); ++i) {
    const auto& [symbol, prizes] = pays[i];
    if (i == cards.size()) Ref(cards.emplace_back(AddCard(*card))->FindInChildren<SymbolPortrait>())->Show(symbol);

    std::vector<std::string> counts, coins;
    for (int count = reelContainer->ReelCount(); const int prize : std::views::reverse(prizes)) {
      counts.push_back(fmt::format("{}×", count--));
      coins.push_back(FormatNumber(prize * lineBet, "n0"));
    }
    for (const auto& [label, lines] : {std::pair("Counts", counts), std::pair("Prizes", coins)}) {
      SetText(Ref(cards[i]->FindChild(label))->Find<ITextSink>(), fmt::to_string(fmt::join(lines, "\n")));
    }
  }
}

}  // namespace Pelzo::Games
