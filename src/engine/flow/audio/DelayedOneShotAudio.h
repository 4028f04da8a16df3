#pragma once

#include "engine/flow/audio/GameClip.h"
#include "engine/flow/contract/FlowStep.h"

namespace Pelzo::Games {

/// Starts a sound and finishes as soon as it has begun. Only a cleanup stops it.
class DelayedOneShotAudio : public FlowStep, public ICleanup {
 public:
  static void Describe(Description<DelayedOneShotAudio>& d);

  void Cleanup() override;

 protected:
  void Perform() override;
  void EnableStep() override;
  void DisableStep() override;

 private:
  Routine PlayWhenLoaded();
  bool MustWait() const;

  GameClip audioClip;
  bool loop = false;
  /// Without this it waits until somebody else has loaded the sound.
  bool loadWhenEnabled = true;
  float volumeLevel = 1;

  RoutineHandle starting;
  AudioPlayback playback;
};

}  // namespace Pelzo::Games
