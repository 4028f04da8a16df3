/*
 * Puts each glyph's position straight at the pen, without correcting for its bounds.
 */
#include "toolkit/text/SimpleTextFieldUI.h"

#include "runtime/core/Transform.h"

namespace Pelzo {

PELZO_REGISTER(SimpleTextFieldUI);

void SimpleTextFieldUI::Place(PictureSink& glyph, float pen) const { glyph.GetTransform().position = {pen, 0, 0}; }

}  // namespace Pelzo
