#pragma once

#include "toolkit/audio/ClipLease.h"

namespace Pelzo {

/// A piece of music that loops and fades from one volume to the next within a second. As a field it is written like the
/// sound itself, and may be left out. It stops with its holder at the latest, and can be heard fading then.
class MusicLoop : public Tracked {
 public:
  MusicLoop();
  MusicLoop(const MusicLoop&) = delete;
  ~MusicLoop() override { Stop(); }

  explicit operator bool() const { return static_cast<bool>(lease); }
  const AssetRef<SoundClip>& GetClip() const { return lease.GetClip(); }
  void SetClip(AssetRef<SoundClip> clip);

  /// Fades to a volume, and at 0 it stops. Music that does not play yet rises from silence. If another loop plays the
  /// same, it goes on from there instead, as when one screen follows another. Asking again doesn't prolong a fade.
  void Play(float atVolume);
  void FadeOut() { Play(0); }
  /// Stops and releases the sound.
  void Stop();

  bool IsPlaying() const { return playback.IsPlaying(); }
  float Volume() const { return playback.Volume(); }

 private:
  void LoadedHandler();
  void Begin();

  ClipLease lease;
  AudioPlayback playback;
  /// The volume that was last asked for, while the sound loads.
  std::optional<float> volumeOnLoad;
  RoutineHandle fade;
  /// The volume that the fade leads to.
  float goal = 0;
};

template <>
struct FieldCodec<MusicLoop> {
  static void Read(MusicLoop& field, ValueReader& reader);
  static void Copy(MusicLoop& to, const MusicLoop& from, const CopyMap&) { to.SetClip(from.GetClip()); }
};

}  // namespace Pelzo
