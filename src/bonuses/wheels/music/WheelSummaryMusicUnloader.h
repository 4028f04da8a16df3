#pragma once

#include "runtime/core/Component.h"
#include "runtime/sound/SoundClip.h"

namespace Pelzo::Games {

/// For the scene after a wheel's: it lets the summary's music ring out, but not beyond this scene, and unloads it.
class WheelSummaryMusicUnloader : public Component {
 public:
  static void Describe(Description<WheelSummaryMusicUnloader>& d);

 protected:
  void EnableStep() override;
  void DisableStep() override;

 private:
  bool IsPlaying() const;
  Routine UnloadWhenOver();
  void Unload() const;

  AssetRef<SoundClip> summaryMusic;
};

}  // namespace Pelzo::Games
