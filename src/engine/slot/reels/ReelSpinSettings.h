#pragma once

#include "runtime/animation/Clip.h"

namespace Pelzo::Games {

/// The timing and the clips of one reel. Only the spin clip must be there.
struct ReelSpinSettings {
  static void Describe(Description<ReelSpinSettings>& d) {
    d.Field("startDelay", &ReelSpinSettings::startDelay)
        .Field("stopDelay", &ReelSpinSettings::stopDelay)
        .Field("spinAnimation", &ReelSpinSettings::spinAnimation, Required)
        .Field("windAnimation", &ReelSpinSettings::windAnimation)
        .Field("backwardsWindAnimation", &ReelSpinSettings::backwardsWindAnimation)
        .Field("bounceAnimation", &ReelSpinSettings::bounceAnimation)
        .Field("backwardsBounceAnimation", &ReelSpinSettings::backwardsBounceAnimation);
  }

  /// Seconds after the reel before it was told to start, or to stop.
  float startDelay = 0;
  float stopDelay = 0;

  /// Its length is the time of one lap. It needs no tracks.
  AssetRef<Clip> spinAnimation;
  AssetRef<Clip> windAnimation;
  AssetRef<Clip> backwardsWindAnimation;
  AssetRef<Clip> bounceAnimation;
  AssetRef<Clip> backwardsBounceAnimation;
};

}  // namespace Pelzo::Games
