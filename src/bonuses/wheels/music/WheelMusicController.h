#pragma once

#include "engine/flow/audio/GameClip.h"
#include "runtime/core/Singleton.h"

namespace Pelzo::Games {

/// The one channel for the music of bonuses. It outlives the scenes, so that a tune can go on from one into the next.
class WheelMusicController : public Tracked, public Singleton<WheelMusicController> {
 public:
  WheelMusicController();

  /// Plays now, or as soon as the clip has loaded, in place of what played before.
  void PlayMusic(const AssetRef<SoundClip>& clip, bool loop, float volume);
  /// Gets a clip ready. That stops the music, unless it is of this clip.
  void LoadMusic(const AssetRef<SoundClip>& clip);
  /// Also unloads it.
  void StopMusic();

  void SetMusicVolume(float volume);
  float GetCurrentVolume() const { return CheckForIsPlaying() ? audioParams.volume : 0; }
  /// Music that waits for its data counts as playing.
  bool CheckForIsPlaying() const { return playback.IsPlaying() || (playIsDue && music.IsPending()); }

  /// Lowers the volume evenly to 0, and then stops. Music that is started meanwhile is left alone.
  Routine FadeOut(float seconds);

 private:
  void PlayIfDue();

  GameClip music;
  AudioPlayback playback;
  AudioPlaybackParameters audioParams;
  int plays = 0;
  bool playIsDue = false;
};

}  // namespace Pelzo::Games
