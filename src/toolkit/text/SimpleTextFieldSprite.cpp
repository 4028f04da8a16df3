/*
 * Places glyphs by their left edges and can override their drawing order.
 */
#include "toolkit/text/SimpleTextFieldSprite.h"

#include "runtime/core/Transform.h"

namespace Pelzo {

PELZO_REGISTER(SimpleTextFieldSprite);

void SimpleTextFieldSprite::Describe(Description<SimpleTextFieldSprite>& d) {
  d.Base<SimpleTextField>().Field("order", &SimpleTextFieldSprite::order);
}

void SimpleTextFieldSprite::Place(PictureSink& glyph, float pen) const {
  // With the pen at 5 and bounds starting at -2, the position is 7.
  glyph.GetTransform().position = {pen - glyph.Bounds().x, 0, 0};
  glyph.order = order.value_or(glyph.order);
}

}  // namespace Pelzo
