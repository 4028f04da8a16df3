#pragma once

#include <list>
#include <map>

#include "toolkit/audio/ClipLease.h"

namespace Pelzo {

/// Lets the events of an animation play sounds. Its sounds are loaded while it is enabled, and a play that comes before
/// the load is carried out after it.
class KeyFrameAudio : public Component {
 public:
  static void Describe(Description<KeyFrameAudio>& d);

  std::vector<AssetRef<SoundClip>> AudioClips;

  void KFA_PlaySound(const AssetRef<SoundClip>& clip) { PlayOrWait(clip, false); }
  void KFA_PlayLoopSound(const AssetRef<SoundClip>& clip) { PlayOrWait(clip, true); }
  /// Stops every playback of the sound in the default grouping, and forgets a play that waits.
  void KFA_StopSound(const AssetRef<SoundClip>& clip);

 protected:
  void EnableStep() override;
  void DisableStep() override;

 private:
  void PlayOrWait(const AssetRef<SoundClip>& clip, bool loop);
  void LoadedHandler(const AssetRef<SoundClip>& clip);

  std::list<ClipLease> leases;
  /// For each sound that waits, whether it is to loop.
  std::map<AssetRef<SoundClip>, bool> playClipsOnLoad;
};

}  // namespace Pelzo
