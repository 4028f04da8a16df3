#include "toolkit/audio/KeyFrameAudio.h"

#include "toolkit/audio/AudioManager.h"

namespace Pelzo {

PELZO_REGISTER(KeyFrameAudio);

void KeyFrameAudio::Describe(Description<KeyFrameAudio>& d) {
  d.Field("AudioClips", &KeyFrameAudio::AudioClips)
      .Operation("KFA_PlaySound", &KeyFrameAudio::KFA_PlaySound)
      .Operation("KFA_PlayLoopSound", &KeyFrameAudio::KFA_PlayLoopSound)
      .Operation("KFA_StopSound", &KeyFrameAudio::KFA_StopSound);
}

void KeyFrameAudio::KFA_StopSound(const AssetRef<SoundClip>& clip) {
  if (!clip) return;
  AudioManager::GetGrouping().StopAllPlayback(clip->Id());
  playClipsOnLoad.erase(clip);
}

void KeyFrameAudio::EnableStep() {
  for (const AssetRef<SoundClip>& clip : AudioClips) {
    ClipLease& lease = leases.emplace_back();
    lease.SetClip(clip);
    lease.LoadedEvent += {this, [this, clip] { LoadedHandler(clip); }};
    lease.Acquire();
  }
}

void KeyFrameAudio::DisableStep() {
  for (const AssetRef<SoundClip>& clip : AudioClips) KFA_StopSound(clip);
  leases.clear();
  playClipsOnLoad.clear();
}

void KeyFrameAudio::PlayOrWait(const AssetRef<SoundClip>& clip, bool loop) {
  if (!clip) return;
  const int playback = AudioManager::GetGrouping().PlayClip(clip->Id(), {.loop = loop});
  if (playback == NoPlayback) playClipsOnLoad.emplace(clip, loop);
}

void KeyFrameAudio::LoadedHandler(const AssetRef<SoundClip>& clip) {
  if (const auto waiting = playClipsOnLoad.extract(clip)) PlayOrWait(clip, waiting.mapped());
}

}  // namespace Pelzo
