#pragma once

#include "engine/flow/audio/GameClip.h"
#include "engine/flow/contract/FlowStep.h"

namespace Pelzo::Games {

/// Loads sounds for other steps to play, and waits until each has loaded or failed. It holds them until a cleanup.
class DelayedLoadAudioClips : public FlowStep, public ICleanup {
 public:
  static void Describe(Description<DelayedLoadAudioClips>& d);

  bool AllClipsLoaded() const { return std::ranges::all_of(clipsToLoad, &GameClip::IsLoaded); }
  void Cleanup() override { clipsToLoad.Unload(); }

 protected:
  void Perform() override;

 private:
  Routine WaitForClips();

  GameClips clipsToLoad;
};

}  // namespace Pelzo::Games
