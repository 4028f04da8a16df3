#pragma once

#include "engine/flow/audio/GameClip.h"
#include "engine/flow/contract/FlowStep.h"

namespace Pelzo::Games {

/// Brings a sound in from silence while another fades out. At its end, or when interrupted, the one jumps to full
/// volume and the other stops.
class DelayedCrossfadeAudio : public FlowStep, public ICleanup {
 public:
  static void Describe(Description<DelayedCrossfadeAudio>& d);

  /// Fades out the sound that it brought in.
  void Cleanup() override;

 protected:
  void Perform() override;
  void Interrupt() override;
  void DisableStep() override;

 private:
  Routine CrossFade();
  Routine FadeOutAndCleanUp();
  void StopFades();
  void CleanUpElements();

  /// Both the seconds that the step takes and the volume by which the two sounds move in a second.
  float crossFadeTime = 0.5f;
  AssetRef<SoundClip> fadeFromAudioClip;
  GameClip fadeToAudioClip{*this};
  /// Every step on these is cleaned up at the end of either fade.
  std::vector<Ref<Object>> elementsToCleanUp;

  std::vector<AudioPlayback> fadingFrom;
  AudioPlayback fadingTo;
};

}  // namespace Pelzo::Games
