#pragma once

#include <deque>

#include "engine/flow/audio/GameLayerAudio.h"
#include "toolkit/audio/ClipLease.h"

namespace Pelzo::Games {

/// A game component's hold on one sound: one reference in the game's grouping, taken once the game has loaded. As a
/// field it is written like the sound itself, and may be left out; then it is silent.
///
///     GameClip landing{*this};  // Held while the component is enabled.
///     d.Field("landing", &Chime::landing);
///     AudioPlayback playback = landing.Play({.volume = 0.5f});
class GameClip : public Tracked {
 public:
  /// A clip that its holder loads and unloads by hand. It is unloaded with its holder at the latest.
  GameClip();
  explicit GameClip(Component& holder);
  GameClip(const GameClip&) = delete;

  /// Raised in a frame after the load began, unless it failed or the clip was unloaded by then.
  Event<> LoadedEvent;

  explicit operator bool() const { return static_cast<bool>(lease); }
  const AssetRef<SoundClip>& GetClip() const { return lease.GetClip(); }
  /// Gives the sound before back, and loads the new one if that was asked for.
  void SetClip(AssetRef<SoundClip> clip);
  int ClipId() const { return lease.ClipId(); }
  /// Seconds; 0 without a sound.
  float Length() const { return lease ? GetClip()->Length() : 0; }

  /// Loads it now, or when the game has loaded. Asking again changes nothing.
  void Load();
  /// Playbacks go on, loops too: stop those through their `AudioPlayback`.
  void Unload();
  /// Has one holder of the sound unload it, for a step that ends what another began. That holder may load it again.
  static void UnloadOneHolderOf(const AssetRef<SoundClip>& clip);
  bool IsLoaded() const { return lease.IsLoaded(); }
  /// Its data is on the way. A load that has failed is over.
  bool IsLoading() const { return lease.IsHeld() && !lease.IsLoaded(); }
  /// It is loading, or waits for the game to load.
  bool IsPending() const;
  /// `co_await clip.Ready()` goes on as soon as it has loaded or failed, which may be at once.
  Wait Ready() const {
    return AsSoonAs([this] { return !IsPending(); });
  }

  /// Silent, without a word, while the sound is still loading.
  AudioPlayback Play(const AudioPlaybackParameters& parameters = {}) const;
  /// Plays it once: now, or as soon as it has loaded, also in a game that is loading itself. An unload forgets that.
  void PlayWhenLoaded();

 private:
  void Acquire();
  void UnloadRequestHandler(AssetRef<SoundClip>& clip);

  ClipLease lease;
  Subscriptions whileWanted;
  bool wanted = false;
};

/// Several sounds that are held like a `GameClip`. As a field it is a list of sounds.
class GameClips : public Tracked {
 public:
  GameClips() = default;
  explicit GameClips(Component& holder);
  GameClips(const GameClips&) = delete;

  /// Holds one more, as for a sound that stands in a record of the component. An empty one keeps its place.
  GameClip& Add(AssetRef<SoundClip> clip);
  void Clear() { clips.clear(); }

  void Load();
  void Unload();
  bool IsLoading() const { return std::ranges::any_of(clips, &GameClip::IsLoading); }
  bool IsPending() const { return std::ranges::any_of(clips, &GameClip::IsPending); }
  Wait Ready() const {
    return AsSoonAs([this] { return !IsPending(); });
  }

  bool empty() const { return clips.empty(); }
  std::size_t size() const { return clips.size(); }
  const GameClip& operator[](std::size_t index) const { return clips.at(index); }
  auto begin() const { return clips.begin(); }
  auto end() const { return clips.end(); }

 private:
  std::deque<GameClip> clips;
  bool wanted = false;
};

}  // namespace Pelzo::Games

namespace Pelzo {

template <>
struct FieldCodec<Games::GameClip> {
  static void Read(Games::GameClip& field, ValueReader& reader);
  static void Copy(Games::GameClip& to, const Games::GameClip& from, const CopyMap&) { to.SetClip(from.GetClip()); }
};

template <>
struct FieldCodec<Games::GameClips> {
  static void Read(Games::GameClips& field, ValueReader& reader);
  static void Copy(Games::GameClips& to, const Games::GameClips& from, const CopyMap&);
};

}  // namespace Pelzo
