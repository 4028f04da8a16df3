#pragma once

#include "bonuses/wheels/WheelBonusPresentationElementsWithProgressives.h"
#include "titles/sorrel/FreeGamesLabel.h"

namespace Pelzo::Games {

/// Adds a third face to the summary, for the wedges that lead to free games.
class SorrelWheelBonusPresentationElements : public WheelBonusPresentationElementsWithProgressives {
 public:
  static void Describe(Description<SorrelWheelBonusPresentationElements>& d);

  void SetFGAwardedValue(int freeGames) const { ShowLabelFor(freeGames, freeGamesAwarded); }
  void PlayFreeGamesSummaryAnimation() const;
  void SlamFreeGamesSummaryAnimation() const;
  void ResetFreeGamesSummary() const { ShowFreeGames(false); }
  void SlamWinScreenSummaryAnimation() const;

 protected:
  void StartStep() override;

 private:
  void ShowFreeGames(bool on) const;

  Ref<Object> freeGamesPanel;
  std::vector<FreeGamesLabel> freeGamesAwarded;
};

}  // namespace Pelzo::Games
