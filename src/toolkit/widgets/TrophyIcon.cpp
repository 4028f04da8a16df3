#include "toolkit/widgets/TrophyIcon.h"

#include "runtime/core/Object.h"
#include "runtime/drawing/PictureSink.h"

namespace Pelzo {

PELZO_REGISTER(TrophyIcon);

void TrophyIcons::Describe(Description<TrophyIcons>& d) {
  d.Field("First", &TrophyIcons::First).Field("Second", &TrophyIcons::Second).Field("Third", &TrophyIcons::Third);
}

void TrophyIcon::Describe(Description<TrophyIcon>& d) {
  d.Field("iconSprites", &TrophyIcon::iconSprites).Field("currentRank", &TrophyIcon::currentRank);
}

void TrophyIcon::SetRank(int rank) {
  currentRank = rank;
  auto* iconImage = Owner().Find<PictureSink>();
  if (!iconImage) return;
  const std::array trophies{iconSprites.First, iconSprites.Second, iconSprites.Third};
  const bool placed = rank >= 1 && rank <= std::ssize(trophies);
  if (placed) iconImage->sprite = trophies[rank - 1];
  Owner().SetActive(placed);
}

}  // namespace Pelzo
