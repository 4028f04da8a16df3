#pragma once

#include "engine/flow/audio/GameLayerAudioPlayer.h"
#include "engine/flow/contract/FlowStep.h"
#include "engine/slot/reels/sounds/ReelSmartAudioPlayer.h"

namespace Pelzo::Games {

/// Its loop plays while the reels spin, up to a slam, and waits in between. In auto-play it runs on from spin to spin.
class AutoPlayReelAudio : public ReelSmartAudioPlayer {
 public:
  static void Describe(Description<AutoPlayReelAudio>& d);

  GameLayerAudioPlayer reelAudio;

  void PlaySpinSound() override;
  void StopSpinSound() override;

 protected:
  void WakeStep() override;
  void DisableStep() override;
  void AfterGameLoaded() override;
  void ReelSlammed(int reelIndex) override;

 private:
  Routine StartLoop();
  void PauseLoop();

  float defaultVolume = 1;

  RoutineHandle start;
  bool running = false;
};

/// Fades that loop. A cleanup sets the end volume at once, and unloads the loop if that is 0.
class DelayedAutoPlayMusicFade : public FlowStep, public ICleanup {
 public:
  static void Describe(Description<DelayedAutoPlayMusicFade>& d);

  void Cleanup() override;

 protected:
  void Perform() override;

 private:
  Ref<AutoPlayReelAudio> reelAudio;
  /// A negative one is the loop's own.
  float startVolume = -1;
  float endVolume = 0;
  float fadeTime = -1;
};

}  // namespace Pelzo::Games
