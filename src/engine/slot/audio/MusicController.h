#pragma once

#include "engine/flow/audio/GameClip.h"
#include "engine/flow/contract/FlowStep.h"

namespace Pelzo::Games {

/// Plays a scene's music, and cross-fades from one piece to the next. It holds its sounds while it is enabled; when it
/// is disabled its loop stops until it is enabled again, and a terminator rings out. As a step it does nothing, unless
/// a subclass says otherwise.
class MusicController : public FlowStep {
 public:
  static void Describe(Description<MusicController>& d);

  /// Until the sounds have loaded this only notes the music, which then starts as a loop, without a fade.
  void PlayMusic(const AssetRef<SoundClip>& clip, bool loop);
  /// Fades to a closing sound, which plays once from its start. It is ignored until the sounds have loaded.
  void TerminateMusic(const AssetRef<SoundClip>& clip);
  void FadeOut() { PlayMusic(nullptr, true); }

  /// The next time it is disabled its loop plays on, for a scene that will be back.
  void PlayOnWhenDisabled() { playsOn = true; }

  bool CanPlayMusic() const { return loaded && !fade.IsRunning(); }

 protected:
  void Perform() override { Finish(); }
  void EnableStep() override;
  void DisableStep() override;

  /// Has a sound loaded that a subclass names in a field of its own. Call it in the wake step.
  void AlsoLoad(const AssetRef<SoundClip>& clip);
  /// Ends a fade to a terminator at once, if there is one.
  void EndTerminatorFade();
  /// The loop that was last asked for, unless something has ended it since. It outlasts a disable step.
  const AssetRef<SoundClip>& LastLoop() const { return lastLoop; }

 private:
  Routine StartWhenLoaded();
  void CrossFadeMusic(const AssetRef<SoundClip>& clip, bool loop);
  void StopTheLouder();
  Routine CrossFade();
  void EndCrossFade();

  float crossFadeDuration = 0;
  /// Where music starts that is not faded in, and where every fade-out starts. A fade-in always rises to 1.
  float maxMusicVolume = 1;
  GameClips allPossibleClipsToLoad{*this};

  /// The music that was asked for while the sounds loaded. If there was one, later pieces keep in step with it.
  AssetRef<SoundClip> openingMusic;
  AssetRef<SoundClip> lastLoop;
  /// Where the last loop was when the component was disabled, in seconds.
  float restingPosition = 0;
  AudioPlayback current;
  AudioPlayback fadingIn;
  RoutineHandle fade;
  /// How far the cross-fade has come, from 0 to 1.
  float progress = 0;
  bool playsOn = false;
  bool loaded = false;
  bool terminatingMusic = false;
};

}  // namespace Pelzo::Games
