#pragma once

#include "engine/flow/audio/GameClip.h"
#include "engine/flow/contract/FlowStep.h"

namespace Pelzo::Games {

/// Plays one of its sounds to the end. Until they have loaded it finishes at once.
class DelayedRandomAudio : public FlowStep, public ICleanup {
 public:
  static void Describe(Description<DelayedRandomAudio>& d);

  void Cleanup() override;

 protected:
  void Perform() override;
  void Interrupt() override { playback.Stop(); }
  void DisableStep() override { Cleanup(); }

 private:
  GameClips audioClips{*this};
  bool noRepeats = false;

  int last = -1;
  AudioPlayback playback;
};

}  // namespace Pelzo::Games
