#pragma once

#include "runtime/animation/BoundClip.h"

namespace Pelzo {

/// One named clip of a `ClipPlayer`, with its settings. They hold whether it plays or not, and playing starts from
/// them. It lives as long as its player.
class ClipState : public Tracked {
 public:
  ClipState(std::string name, const AssetRef<Clip>& clip)
      : wrap(clip->Wrap()), bound(clip), playhead(clip->Length()), name(std::move(name)) {}

  float speed = 1;  ///< At 0 the clip holds and still counts as playing; below 0 it runs backwards.
  WrapMode wrap;
  int layer = 0;  ///< One clip plays on each layer. Where two write the same value, the higher layer wins.

  const std::string& Name() const { return name; }
  const AssetRef<Clip>& GetClip() const { return bound.GetClip(); }
  float Length() const { return GetClip()->Length(); }
  bool IsPlaying() const { return playing; }

  /// Seconds. While the clip loops, they grow past its length.
  double Time() const { return playhead.Time(); }
  void SetTime(double seconds) { playhead.Seek(seconds); }
  /// The same in lengths of the clip.
  double NormalizedTime() const { return playhead.NormalizedTime(); }
  void SetNormalizedTime(double lengths) { SetTime(lengths * Length()); }

 private:
  friend class ClipPlayer;

  bool playing = false;
  BoundClip bound;
  Playhead playhead;
  std::string name;
};

/// The clips of a player. A file gives a list of clips, or a map where they go by other names or stand in place.
struct ClipStates : std::vector<std::unique_ptr<ClipState>> {};

template <>
struct FieldCodec<ClipStates> {
  static void Read(ClipStates& field, ValueReader& reader);
  /// A copy has the clips and their settings, and plays none.
  static void Copy(ClipStates& to, const ClipStates& from, const CopyMap& map);
};

}  // namespace Pelzo
