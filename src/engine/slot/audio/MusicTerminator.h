#pragma once

#include "engine/flow/audio/GameClip.h"
#include "engine/flow/contract/FlowStep.h"

namespace Pelzo::Games {

/// Ends music that another component has started: it fades it out or lets it play to its end. The step does not wait
/// for that, and an interrupt does not hasten it.
class MusicTerminator : public InstantStep, public ICleanup {
 public:
  static void Describe(Description<MusicTerminator>& d);

  void TerminateMusic();
  /// Stops and unloads the music if it plays, provided that this step has ever been performed.
  void ForceStop();
  void Cleanup() override { ForceStop(); }

 protected:
  void Act() override { TerminateMusic(); }
  void DisableStep() override { ForceStop(); }

 private:
  bool MusicPlays() const { return !GameLayerAudio::AllOf(musicToTerminate).empty(); }
  Routine FadeOutMusic();
  Routine StopSummaryMusicWhenComplete();
  void StopMusic(bool unload);

  AssetRef<SoundClip> musicToTerminate;
  /// Without one the music is waited out. Music that plays more than once at a time is not faded.
  float fadeOutDuration = -1;
  bool unloadWhenComplete = true;

  RoutineHandle ending;
  bool hasRun = false;
};

}  // namespace Pelzo::Games
