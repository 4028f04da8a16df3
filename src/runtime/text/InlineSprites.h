#pragma once

#include "runtime/drawing/Sprite.h"

namespace Pelzo {

/// The pictures that a label's `<sprite name="…">` tags stand for. Each is shown about as tall as the text.
class InlineSprites : public Asset {
 public:
  static void Describe(Description<InlineSprites>& d);

  Named<AssetRef<Sprite>> sprites;

  /// Null for a name that it lacks.
  const Sprite* Find(std::string_view spriteName) const;
};

}  // namespace Pelzo
