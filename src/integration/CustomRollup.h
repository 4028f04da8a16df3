#pragma once

#include "runtime/base/Tracked.h"
#include "runtime/describe/Description.h"
#include "runtime/drawing/Sprite.h"
#include "runtime/sound/SoundClip.h"

namespace Pelzo {

/// A game's own sounds and words for the roll-up of the win meter. The cabinet knows a set by its address, and forgets
/// one that is gone.
struct CustomRollup : Tracked {
  static constexpr int EveryTier = -1;

  static void Describe(Description<CustomRollup>& d) {
    d.Field("priority", &CustomRollup::priority)
        .Field("winThreshold", &CustomRollup::winThreshold)
        .Field("rollupSounds", &CustomRollup::rollupSounds)
        .Field("terminatorSounds", &CustomRollup::terminatorSounds)
        .Field("ribbon", &CustomRollup::ribbon);
  }

  bool Serves(int threshold) const { return winThreshold == threshold || winThreshold == EveryTier; }

  /// Of several sets that serve a tier, the highest plays.
  int priority = 0;
  int winThreshold = EveryTier;
  /// Played one after another. The last one loops.
  std::vector<AssetRef<SoundClip>> rollupSounds;
  /// One for all, or one for each roll-up sound.
  std::vector<AssetRef<SoundClip>> terminatorSounds;
  /// Stands over the count in place of the tier's own words, if any.
  AssetRef<Sprite> ribbon;
};

}  // namespace Pelzo
