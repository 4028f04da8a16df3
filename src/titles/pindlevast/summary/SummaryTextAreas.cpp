/*
 * Writes the summary's figures into their labels. Show takes each sum from WheelWins and passes it
 * through ShowAboveZero, which also decides whether the label is seen. No running state is kept
 * here: each call writes all the figures anew from the wins and the count it is given.
 */
#include "titles/pindlevast/summary/SummaryTextAreas.h"

#include "runtime/core/Object.h"

namespace Pelzo::Games {

namespace {

void ShowAboveZero(const Labels& labels, std::int64_t number) {
  WriteCoins(labels, number);
  for (const auto& label : labels) {
    // A label that is not a Component has no object to switch, and only gets its text.
    if (auto* component = dynamic_cast<Component*>(label.Get())) component->Owner().SetActive(number > 0);
  }
}

}  // namespace

void SummaryTextAreas::LevelToDisplayMapping::Describe(Description<LevelToDisplayMapping>& d) {
  d.Field("levelName", &LevelToDisplayMapping::levelName, Required)
      .Field("displayName", &LevelToDisplayMapping::displayName);
}

void SummaryTextAreas::Describe(Description<SummaryTextAreas>& d) {
  using Self = SummaryTextAreas;
  d.Field("multiplierTexts", &Self::multiplierTexts)
      .Field("lineBetTexts", &Self::lineBetTexts)
      .Field("multiplerWinTexts", &Self::multiplerWinTexts)
      .Field("progressive1Text", &Self::progressive1Text)
      .Field("progressive1DisplayNames", &Self::progressive1DisplayNames)
      .Field("progressive2Text", &Self::progressive2Text)
      .Field("progressive2DisplayNames", &Self::progressive2DisplayNames)
      .Field("mayhemText", &Self::mayhemText)
      .Field("totalWinTexts", &Self::totalWinTexts)
      .Field("levelToDisplayNames", &Self::levelToDisplayNames);
}

void SummaryTextAreas::Show(const WheelWins& wins, int shown, bool totalWithMayhem) const {
  // With a total bet of 100 and wins of 5 and 10 bets, one win shown gives 5 here and 500 as the
  // win; two give 15 and 1500.
  ShowAboveZero(multiplierTexts, wins.Multiplier(shown));
  ShowAboveZero(lineBetTexts, wins.TotalBet());
  ShowAboveZero(multiplerWinTexts, wins.MultiplierWin(shown));
  // The places 0 and 1 come from the sorted wins, so the smaller jackpot goes to the first label.
  ShowProgressive(wins, 0, progressive1Text, progressive1DisplayNames);
  ShowProgressive(wins, 1, progressive2Text, progressive2DisplayNames);
  ShowAboveZero(mayhemText, wins.MayhemAward());
  ShowAboveZero(totalWinTexts, wins.Total(shown, totalWithMayhem));
}

void SummaryTextAreas::ShowProgressive(const WheelWins& wins, int progressiveIndex, const Labels& coins,
                                       const Labels& names) const {
  // Numbers carry -1 as their place, so they never match here.
  const auto win = std::ranges::find(wins.List(), progressiveIndex, &WheelWin::progressiveIndex);
  // Only the coins are cleared. The names keep their old text and rely on standing below the
  // coins' label to be hidden.
  if (win == wins.List().end()) return ShowAboveZero(coins, 0);
  ShowAboveZero(coins, win->amount);
  const auto mapping = std::ranges::find(levelToDisplayNames, win->progressiveName, &LevelToDisplayMapping::levelName);
  Write(names, mapping == levelToDisplayNames.end() ? win->progressiveName : mapping->displayName);
}

}  // namespace Pelzo::Games
