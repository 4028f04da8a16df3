#pragma once

#include "runtime/Runtime.h"

namespace Pelzo::Games {

/// Lettering that was drawn for one number of free games.
struct FreeGamesLabel {
  static void Describe(Description<FreeGamesLabel>& d) {
    d.Field("numberOfFreeGames", &FreeGamesLabel::numberOfFreeGames).Field("LabelImage", &FreeGamesLabel::LabelImage);
  }

  int numberOfFreeGames = 0;
  Ref<Object> LabelImage;
};

/// Hides the others, and so all of them for a number that has none.
inline void ShowLabelFor(int freeGames, const std::vector<FreeGamesLabel>& labels) {
  for (const FreeGamesLabel& label : labels) SetActive(label.LabelImage, label.numberOfFreeGames == freeGames);
}

}  // namespace Pelzo::Games
