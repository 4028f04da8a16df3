#pragma once

#include "engine/flow/audio/GameClip.h"
#include "engine/flow/contract/FlowStep.h"

namespace Pelzo::Games {

/// Plays a sound and finishes when it would have ended had it needed no loading. A loop finishes as soon as it has
/// begun, and plays on through interrupts until a cleanup, or until the step is disabled.
class DelayedAudio : public FlowStep, public ICleanup {
 public:
  static void Describe(Description<DelayedAudio>& d);

  bool IsPlaying() const { return playback.IsPlaying(); }
  const AudioPlayback& Playback() const { return playback; }
  void Cleanup() override;

 protected:
  void Perform() override;
  void Interrupt() override;
  void DisableStep() override { Cleanup(); }

  /// A subclass may set another at any time.
  GameClip audioClip{*this};

 private:
  Routine PlayWhenLoaded();
  Routine WaitOut(double endsAt);

  bool loop = false;
  /// It counts only with `useDefaultPlaybackParameters`.
  float volumeLevel = 1;
  bool useDefaultPlaybackParameters = false;

  RoutineHandle starting;
  AudioPlayback playback;
};

}  // namespace Pelzo::Games
