#pragma once

#include "runtime/core/Component.h"
#include "runtime/drawing/Sprite.h"

namespace Pelzo {

/// A named row of frames, for a `SpriteSequencePlayer`.
class SpriteSequence : public Component {
 public:
  static void Describe(Description<SpriteSequence>& d);

  std::string sequenceName;
  bool loop = false;
  /// Frames a second. Only `Duration` goes by it: a player has a rate of its own.
  float frameRate = 24;
  /// Once stopped, it shows its first frame instead of its last.
  bool endOnFirstFrame = false;
  std::vector<AssetRef<Sprite>> sprites;

  const std::string& Name() const { return sequenceName; }
  int Count() const { return static_cast<int>(sprites.size()); }
  float Duration() const { return Count() / frameRate; }
  /// A sequence that loops has every frame from 0 up.
  bool HasFrame(int frame) const { return frame >= 0 && (loop ? Count() > 0 : frame < Count()); }
  /// Wraps around. An empty sequence and a negative frame give none.
  AssetRef<Sprite> operator[](int frame) const;
};

}  // namespace Pelzo
