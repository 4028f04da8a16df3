#pragma once

#include "toolkit/audio/ClipLease.h"

namespace Pelzo {

/// A piece of music that loops and fades from one volume to the next, in ten steps of a tenth of a second. As a field
/// it is written like the sound itself, and may be left out. It stops with its holder at the latest.
class MusicLoop : public Tracked {
 public:
  MusicLoop();
  MusicLoop(const MusicLoop&) = delete;
  ~MusicLoop() override { fade.Stop(); }

  explicit operator bool() const { return static_cast<bool>(lease); }
  const AssetRef<SoundClip>& GetClip() const { return lease.GetClip(); }
  void SetClip(AssetRef<SoundClip> clip);

  /// Fades to a volume, starting the music if need be; at 0 it stops. Music that has to load first rises from silence.
  void Play(float atVolume, bool startingAtZeroVolume = false);
  void FadeOut() { Play(0); }
  /// Stops at once and releases the sound.
  void Stop();

  bool IsPlaying() const { return lease.IsLooping(); }
  float Volume() const { return lease.LoopVolume(); }

 private:
  void LoadedHandler();
  Routine Fade(float target);

  ClipLease lease;
  /// The volume that was last asked for, while the sound loads.
  std::optional<float> volumeOnLoad;
  RoutineHandle fade;
};

template <>
struct FieldCodec<MusicLoop> {
  static void Read(MusicLoop& field, ValueReader& reader);
  static void Copy(MusicLoop& to, const MusicLoop& from, const CopyMap&) { to.SetClip(from.GetClip()); }
};

}  // namespace Pelzo
