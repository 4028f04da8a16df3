#pragma once

#include "runtime/animation/Easing.h"
#include "runtime/animation/TrackTarget.h"
#include "runtime/describe/FieldCodec.h"

namespace Pelzo {

/// One value over the time of a clip.
struct Track {
  struct Key {
    float time;
    Vec4 value;
    Easing easing;  ///< Of the move that ends at this key.
  };

  /// Before the first key and after the last, their values hold.
  Vec4 At(float time) const;

  std::vector<Key> keys;
  int width = 1;  ///< How many numbers of a key count.
  std::string name;
  TrackTarget target;
};

/// A map from targets to their keys, `Body.scale: { 0: 0.6, 0.3 backOut: 1 }`, or to one value for the whole clip.
template <>
struct FieldCodec<std::vector<Track>> {
  static void Read(std::vector<Track>& field, ValueReader& reader);
};

}  // namespace Pelzo
