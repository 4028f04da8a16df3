#pragma once

#include "engine/slot/audio/ThemeMusicController.h"

namespace Pelzo::Games {

/// Starts a theme if need be, and fades it. A fade to 0 stops it.
class ThemeMusicFadeDelay : public FlowStep {
 public:
  static void Describe(Description<ThemeMusicFadeDelay>& d);

 protected:
  void Perform() override;
  void Interrupt() override;
  void DisableStep() override;

 private:
  Ref<ThemeMusicController> musicController;
  /// In seconds, of which each lasts for 50 frames.
  float fadeLength = 0;
  /// Below 0 it starts from the theme's present volume.
  float startVolume = 0;
  float endVolume = 0;
};

}  // namespace Pelzo::Games
