#pragma once

#include "engine/flow/audio/GameClip.h"
#include "engine/flow/contract/FlowStep.h"

namespace Pelzo::Games {

/// Plays sounds one after the other. With `loop` it starts over until it is interrupted.
class DelayedSequentialAudio : public FlowStep, public ICleanup {
 public:
  static void Describe(Description<DelayedSequentialAudio>& d);

  void Cleanup() override;

 protected:
  void Perform() override;
  void Interrupt() override { Cleanup(); }
  void DisableStep() override { Cleanup(); }

 private:
  Routine PlayAudio();

  GameClips audioClips{*this};
  bool loop = false;

  AudioPlayback playback;
};

}  // namespace Pelzo::Games
