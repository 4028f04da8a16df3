#pragma once

#include "runtime/core/Component.h"
#include "runtime/sound/SoundClip.h"
#include "toolkit/audio/AudioPlayback.h"

namespace Pelzo {

/// A component's hold on one sound: it takes one reference and gives exactly that one back. As a field it is written
/// like the sound itself, and may be left out; then every operation does nothing.
///
///     ClipLease AudioDown{*this};  // Held from just before the enable step until just after the disable step.
///     d.Field("AudioDown", &Button::AudioDown);
///     AudioDown.Play();
class ClipLease : public Tracked {
 public:
  /// A lease that its holder acquires and releases by hand. It is released with its holder at the latest.
  ClipLease() = default;
  /// A lease that is held while the component is enabled.
  explicit ClipLease(Component& holder);
  ClipLease(const ClipLease&) = delete;
  ~ClipLease() override { Release(); }

  /// Raised when the sound has loaded: in a frame after each `Acquire`, unless it is released by then.
  Event<> LoadedEvent;

  explicit operator bool() const { return clip != nullptr; }
  const AssetRef<SoundClip>& GetClip() const { return clip; }
  /// Releases the sound before, and acquires the new one if that was held.
  void SetClip(AssetRef<SoundClip> newClip);
  int ClipId() const { return clip ? clip->Id() : NoClip; }

  /// Loads the sound, into the default grouping unless told otherwise. While it is held this does nothing.
  void Acquire();
  void AcquireIn(AudioGrouping& target);
  /// Stops the loop and forgets a play that waits. A sound that plays once goes on to its end.
  void Release();
  /// A sound is no longer held once it has failed to load, or its grouping has been unloaded.
  bool IsHeld() const;
  bool IsLoaded() const;

  /// Plays it, if it is held and loaded.
  AudioPlayback Play(const AudioPlaybackParameters& parameters = {});
  /// Plays it once: now, or as soon as it has loaded.
  void PlayWhenLoaded();

  /// Starts its one loop, now or as soon as it has loaded, unless that runs already.
  void PlayLoop();
  void StopLoop();
  bool IsLooping() const { return loop.IsPlaying(); }

 private:
  void LoadHandler(bool loaded);

  AssetRef<SoundClip> clip;
  /// Where the reference was taken, and in which of its generations.
  Ref<AudioGrouping> grouping;
  int generation = 0;
  /// Counts the loads, so that the report of an earlier one is told from that of the present one.
  int term = 0;
  AudioPlayback loop;
  bool playWaits = false;
  bool loopWaits = false;
};

template <>
struct FieldCodec<ClipLease> {
  static void Read(ClipLease& field, ValueReader& reader);
  static void Copy(ClipLease& to, const ClipLease& from, const CopyMap&) { to.SetClip(from.GetClip()); }
};

}  // namespace Pelzo
