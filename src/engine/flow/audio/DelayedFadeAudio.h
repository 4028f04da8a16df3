#pragma once

#include "engine/flow/audio/DelayedAudio.h"

namespace Pelzo::Games {

/// Fades the playback of a `DelayedAudio`, or without one every playback of a sound.
class DelayedFadeAudio : public FlowStep, public ICleanup {
 public:
  static void Describe(Description<DelayedFadeAudio>& d);

  /// Stops the sound.
  void Cleanup() override;

 protected:
  void Perform() override;
  void Interrupt() override;

 private:
  void SetVolume(float volume);

  Ref<DelayedAudio> initiatingAudio;
  AssetRef<SoundClip> clipToFade;
  float startVolume = 0;
  float endVolume = 0;
  float fadeDuration = 0;
  bool stopAudioWhenFadeComplete = false;
};

}  // namespace Pelzo::Games
