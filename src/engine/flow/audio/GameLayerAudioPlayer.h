#pragma once

#include "engine/flow/audio/GameLayerAudio.h"
#include "toolkit/audio/ClipLease.h"

namespace Pelzo::Games {

/// A field that plays one sound of a game and remembers the playbacks that it started, so that its component need not.
/// An operation without a playback's id means the oldest of those. Without a sound every operation is harmless.
class GameLayerAudioPlayer : public Tracked {
 public:
  using Parameters = std::optional<AudioPlaybackParameters>;

  static void Describe(Description<GameLayerAudioPlayer>& d);

  AssetRef<SoundClip> clip;
  /// The volume of a play without parameters.
  float defaultVolume = 1;

  /// Leads to the oldest of its playbacks.
  AudioPlayback Playback() const { return {GameLayerAudio::Grouping(), ClipIndex(), Oldest()}; }

  /// Both are -1 without a sound.
  int ClipIndex() const { return clip ? clip->Id() : -1; }
  float Duration() const { return clip ? clip->Length() : -1; }
  /// Whoever may have loaded it.
  bool IsLoaded() const;
  bool IsPlaying();

  /// Holds one reference, however often it is called. There is no callback when the sound is loaded already.
  void Load(const ClipLoadedCallback& onLoadCallback = {});
  void LoadAndPlay(const Parameters& parameters = {});
  /// Stops all, and gives back the reference if this player took one.
  void Unload();

  /// Gives the playback's id, or `NoPlayback`.
  int Play(const Parameters& parameters = {});
  /// Every playback of the sound, also those of others.
  void StopAll();
  /// With no playback of its own it stops all.
  void Stop();
  void Stop(int playbackIndex);
  void Pause() { Pause(Oldest()); }
  void Pause(int playbackIndex);
  void Resume() { Resume(Oldest()); }
  void Resume(int playbackIndex);

  /// -1 when there is no playback to ask, or the sound is not loaded.
  float GetPlayingVolume() const { return playbackIndices.empty() ? -1 : GetPlayingVolume(Oldest()); }
  float GetPlayingVolume(int playbackIndex) const;
  void SetVolume(float volume) { SetVolume(volume, Oldest()); }
  void SetVolume(float volume, int playbackIndex);
  void SetLoop(bool loop) { SetLoop(loop, Oldest()); }
  void SetLoop(bool loop, int playbackIndex);

 protected:
  virtual AudioPlaybackParameters GenerateAudioParameters(const Parameters& passedParameters);
  virtual void OnAudioComplete(int clipId, int playbackIndex);

 private:
  int Oldest() const { return playbackIndices.empty() ? NoPlayback : playbackIndices.front(); }

  /// Behind a pointer, so that players can stand in a list.
  std::shared_ptr<ClipLease> lease;
  std::vector<int> playbackIndices;
};

}  // namespace Pelzo::Games
