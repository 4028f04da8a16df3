#pragma once

#include <map>
#include <memory>
#include <vector>

#include "runtime/core/Component.h"
#include "runtime/sound/SoundClip.h"
#include "toolkit/audio/AudioPlayback.h"

namespace Pelzo {

class ClipCoordinator;
class SoundSource;

/// Sounds that share a volume and can be dropped together. A clip is named by its id, and one playing instance of it
/// by a playback id as well. Ids that lead to nothing are harmless: setters then give false, and getters 0.
class AudioGrouping : public Component {
 public:
  explicit AudioGrouping(ClipCoordinator& coordinator);
  ~AudioGrouping() override;

  /// Raised when a clip begins to play that leads.
  Event<AudioPlayback, const SoundClip&> LeadBeganEvent;

  // Clips. A component is better served by a `ClipLease`, which keeps loads and unloads in balance.

  /// Takes a reference and gives the clip's id. The callback comes later, also when the data is there already.
  /// Without a clip it does nothing and gives `NoClip`.
  int LoadAudioClip(const AssetRef<SoundClip>& clip, const ClipLoadedCallback& onLoad = {});
  /// Gives a reference back, if this grouping holds one. Playbacks go on to their end.
  void UnloadAudioClip(int clipId, const ClipUnloadedCallback& onUnload = {});
  bool IsClipLoaded(int clipId) const;

  /// Plays a clip of this grouping's, and gives what leads to it.
  AudioPlayback Play(int clipId, const AudioPlaybackParameters& parameters = {});
  /// Those of one clip, whoever started them.
  std::vector<AudioPlayback> PlaybacksOf(int clipId);

  // The same by numbers. An `AudioPlayback` keeps the two together.

  /// Gives the playback's id, which is never used again, or `NoPlayback` when the clip is not loaded.
  int PlayClip(int clipId, const AudioPlaybackParameters& parameters = {});
  void PausePlayback(int clipId, int playbackId);
  /// One that is not paused starts again.
  void ResumePlayback(int clipId, int playbackId);
  void StopPlayback(int clipId, int playbackId, float fadeSeconds = 0);
  void StopAllPlayback(int clipId);

  /// A paused playback counts as playing; one that has ended or was stopped does not.
  bool IsClipPlaying(int clipId, int playbackId) const;
  bool IsClipPlaying(int clipId) const { return !GetPlaybackInstances(clipId).empty(); }
  std::vector<int> GetPlaybackInstances(int clipId) const;
  /// Those that play at this moment above volume 0.
  std::vector<const SoundClip*> AudibleClips() const;

  /// The playback's own volume, before the grouping's.
  float GetPlaybackVolume(int clipId, int playbackId) const;
  float GetPlaybackPitch(int clipId, int playbackId) const;
  bool GetPlaybackLoop(int clipId, int playbackId) const;
  float GetPlaybackTime(int clipId, int playbackId) const;

  bool SetPlaybackVolume(int clipId, int playbackId, float volume);
  bool SetAllPlaybackVolume(int clipId, float volume);
  bool SetPlaybackPitch(int clipId, int playbackId, float pitch);
  bool SetPlaybackLoop(int clipId, int playbackId, bool loop);
  bool SetPlaybackTime(int clipId, int playbackId, float seconds);

  // The grouping as a whole.

  float GetVolume() const { return groupingVolume; }
  void SetVolume(float volume);
  /// A further factor, for the music that yields to a melody. Nobody else's fades undo it.
  void SetMusicLevel(float level);
  /// Stops every playback without its callback, and gives back every reference.
  void UnloadGroup();
  /// Counts the calls of `UnloadGroup`, so that the holder of a reference can tell whether it still stands.
  int Generation() const { return generation; }

 protected:
  void FrameStep() override;

 private:
  struct Playback {
    int clipId;
    float volume;
    Callback<int, int> finished;
    std::unique_ptr<SoundSource> source;
    /// The coordinator keeps it for as long as it plays.
    const SoundClip* clip;
  };

  /// Null unless the playback is one of this clip.
  SoundSource* SourceOf(int clipId, int playbackId) const;
  std::unique_ptr<SoundSource> TakeSource();
  void ApplyVolume(const Playback& playback) const;
  /// Puts the playback's source back into the pool.
  Playback Release(int playbackId);

  ClipCoordinator& coordinator;
  std::map<int, Playback> playbacks;
  std::vector<std::unique_ptr<SoundSource>> pool;
  std::map<int, int> audioClipLoadCount;
  float groupingVolume = 1;
  float musicLevel = 1;
  int lastPlaybackId = 0;
  int generation = 0;
};

}  // namespace Pelzo
