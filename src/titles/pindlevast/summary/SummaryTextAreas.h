#pragma once

#include "bonuses/shared/Labels.h"
#include "runtime/core/Component.h"
#include "titles/pindlevast/summary/WheelWins.h"

namespace Pelzo::Games {

/// The figures of the wheel's summary. A label's object is shown only while its figure is above 0, so the words that go
/// with it belong below it.
struct SummaryTextAreas {
  struct LevelToDisplayMapping {
    static void Describe(Description<LevelToDisplayMapping>& d);

    std::string levelName;
    std::string displayName;
  };

  static void Describe(Description<SummaryTextAreas>& d);

  /// The running sums of the first so many wins. The jackpots and mayhem are written whole from the first win on, as
  /// their clips bring them into sight.
  void Show(const WheelWins& wins, int shown, bool totalWithMayhem) const;

 private:
  void ShowProgressive(const WheelWins& wins, int progressiveIndex, const Labels& coins, const Labels& names) const;

  Labels multiplierTexts;
  Labels lineBetTexts;
  Labels multiplerWinTexts;
  Labels progressive1Text;
  Labels progressive1DisplayNames;
  Labels progressive2Text;
  Labels progressive2DisplayNames;
  Labels mayhemText;
  Labels totalWinTexts;
  /// A level without one goes by its own name.
  std::vector<LevelToDisplayMapping> levelToDisplayNames;
};

}  // namespace Pelzo::Games
