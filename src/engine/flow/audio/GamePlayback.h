#pragma once

#include "engine/flow/audio/GameLayerAudio.h"

namespace Pelzo::Games {

/// Leads to one playing instance of a game's sound. Dropping it leaves the sound playing. One that never started or
/// has ended does nothing, also in disable and destroy steps.
class GamePlayback {
 public:
  GamePlayback() = default;
  /// Plays a clip that anybody has loaded. One that is missing or not loaded does not start.
  static GamePlayback Start(const AssetRef<SoundClip>& clip, const AudioPlaybackParameters& parameters = {});
  /// Every playback of the clip, whoever started it.
  static std::vector<GamePlayback> AllOf(const AssetRef<SoundClip>& clip);
  static void StopAllOf(const AssetRef<SoundClip>& clip);

  int Id() const { return id; }
  /// A paused playback counts as playing.
  bool IsPlaying() const { return grouping && grouping->IsClipPlaying(clipId, id); }
  float Volume() const { return grouping ? grouping->GetPlaybackVolume(clipId, id) : 0; }
  bool Loops() const { return grouping && grouping->GetPlaybackLoop(clipId, id); }
  /// Seconds into the sound.
  float Position() const { return grouping ? grouping->GetPlaybackTime(clipId, id) : 0; }

  void SetVolume(float volume) const;
  void SetLoop(bool loop) const;
  /// Resuming one that is not paused starts it again.
  void SetPaused(bool paused) const;
  void Stop() const;

 private:
  GamePlayback(int clipId, int id) : grouping(GameLayerAudio::Grouping()), clipId(clipId), id(id) {}

  Ref<AudioGrouping> grouping;
  int clipId = NoClip;
  int id = NoPlayback;
};

/// Moves a playback's volume evenly over so many seconds. It sets `from` at once, and exactly `to` at the end.
Routine FadeVolume(GamePlayback playback, float from, float to, float seconds);
/// The same from its present volume, at so much volume a second. Without a rate it jumps.
Routine RampVolume(GamePlayback playback, float to, float perSecond);

}  // namespace Pelzo::Games
