#pragma once

#include "engine/flow/audio/GameLayerAudio.h"
#include "engine/flow/contract/FlowStep.h"

namespace Pelzo::Games {

/// Plays a sound that somebody else has loaded, unless it plays already. It waits only for its fade-in.
class DelayedPlayAudioClip : public FlowStep, public ICleanup {
 public:
  /// The volume moves by the difference of the two in a second, and jumps to `endVol` when the time is up.
  struct FadeInfo {
    static void Describe(Description<FadeInfo>& d);
    float VolumeAt(float fraction) const;

    bool fade = false;
    float startVol = 0;
    float endVol = 0;
    float fadeDuration = 0.5f;
  };

  static void Describe(Description<DelayedPlayAudioClip>& d);

  /// Says whether it started.
  bool Play();
  /// A sound that is faded out plays on at the fade's last volume.
  void Stop();
  void Cleanup() override { Stop(); }

 protected:
  void Perform() override;
  void Interrupt() override;

 private:
  void FadeMusic(const FadeInfo& settings);

  AssetRef<SoundClip> clip;
  bool stopOnInterrupt = false;
  bool loop = false;
  /// Without a fade-in.
  float volumeLevel = 1;
  FadeInfo fadeInSettings;
  FadeInfo fadeOutSettings;

  AudioPlayback playback;
  RoutineHandle fade;
};

}  // namespace Pelzo::Games
