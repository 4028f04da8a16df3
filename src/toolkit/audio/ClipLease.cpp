#include "toolkit/audio/ClipLease.h"

#include "toolkit/audio/AudioManager.h"

namespace Pelzo {

ClipLease::ClipLease(Component& holder) {
  holder.BeforeEnableEvent += {this, &ClipLease::Acquire};
  holder.AfterDisableEvent += {this, &ClipLease::Release};
}

void ClipLease::SetClip(AssetRef<SoundClip> newClip) {
  if (newClip == clip) return;
  const Ref<AudioGrouping> heldIn = IsHeld() ? grouping : nullptr;
  Release();
  clip = std::move(newClip);
  if (heldIn) AcquireIn(*heldIn);
}

void ClipLease::Acquire() {
  if (clip && !App().IsQuitting()) AcquireIn(AudioManager::GetGrouping());
}

void ClipLease::AcquireIn(AudioGrouping& target) {
  if (!clip || IsHeld()) return;
  Release();  // An unloaded grouping may have left a play waiting.
  grouping = target;
  generation = target.Generation();
  target.LoadAudioClip(clip, {this, [this, begun = ++term](int, bool loaded) {
                                if (begun == term && IsHeld()) LoadHandler(loaded);
                              }});
}

void ClipLease::Release() {
  StopLoop();
  playWaits = false;
  if (IsHeld()) grouping->UnloadAudioClip(ClipId());
  grouping = nullptr;
}

bool ClipLease::IsHeld() const { return grouping && grouping->Generation() == generation; }

bool ClipLease::IsLoaded() const { return IsHeld() && grouping->IsClipLoaded(ClipId()); }

AudioPlayback ClipLease::Play(const AudioPlaybackParameters& parameters) {
  return IsHeld() ? grouping->Play(ClipId(), parameters) : AudioPlayback();
}

void ClipLease::PlayWhenLoaded() { playWaits = IsHeld() && !Play().IsPlaying(); }

void ClipLease::PlayLoop() {
  if (!IsLooping()) loop = Play({.loop = true});
  loopWaits = IsHeld() && !IsLooping();
}

void ClipLease::StopLoop() {
  std::exchange(loop, {}).Stop();
  loopWaits = false;
}

void ClipLease::LoadHandler(bool loaded) {
  // A failure has dropped every reference. Giving ours back later would take that of somebody who tried again.
  if (!loaded) return Release();
  if (playWaits) PlayWhenLoaded();
  if (loopWaits) PlayLoop();
  LoadedEvent();
}

void FieldCodec<ClipLease>::Read(ClipLease& field, ValueReader& reader) {
  AssetRef<SoundClip> clip;
  ReadField(clip, reader);
  field.SetClip(std::move(clip));
}

}  // namespace Pelzo
