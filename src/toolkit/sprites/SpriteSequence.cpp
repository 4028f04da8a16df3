/*
 * Exposes a sequence's fields to the runtime and looks up a frame by its number.
 */
#include "toolkit/sprites/SpriteSequence.h"

namespace Pelzo {

PELZO_REGISTER(SpriteSequence);

void SpriteSequence::Describe(Description<SpriteSequence>& d) {
  d.Field("sequenceName", &SpriteSequence::sequenceName)
      .Field("loop", &SpriteSequence::loop)
      .Field("frameRate", &SpriteSequence::frameRate)
      .Field("endOnFirstFrame", &SpriteSequence::endOnFirstFrame)
      .Field("sprites", &SpriteSequence::sprites);
}

AssetRef<Sprite> SpriteSequence::operator[](int frame) const {
  // With 4 sprites, frame 5 gives sprite 1, whether or not the sequence loops. The check for an
  // empty list also keeps the remainder from dividing by zero.
  return frame < 0 || sprites.empty() ? nullptr : sprites[frame % Count()];
}

}  // namespace Pelzo
