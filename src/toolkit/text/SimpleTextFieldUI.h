#pragma once

#include "toolkit/text/SimpleTextField.h"

namespace Pelzo {

/// A glyph field on a canvas. Its glyphs have their pivots on their left edges.
class SimpleTextFieldUI : public SimpleTextField {
 private:
  float EmptyExtent() const override { return 1; }
  void Place(PictureSink& glyph, float pen) const override;
};

}  // namespace Pelzo
