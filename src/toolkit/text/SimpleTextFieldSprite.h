#pragma once

#include "toolkit/text/SimpleTextField.h"

namespace Pelzo {

/// A glyph field in the world. Its glyphs may have their pivots anywhere.
class SimpleTextFieldSprite : public SimpleTextField {
 public:
  static void Describe(Description<SimpleTextFieldSprite>& d);

  /// The drawing order of the glyphs, in place of their templates' own, so that one set serves every scene.
  std::optional<int> order;

 private:
  float EmptyExtent() const override { return 0; }
  void Place(PictureSink& glyph, float pen) const override;
};

}  // namespace Pelzo
