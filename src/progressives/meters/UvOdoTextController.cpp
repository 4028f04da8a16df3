/*
 * Turns a digit's value and progress into the strip of the atlas that it shows. The top of the
 * texture is at 1, so a rising value moves the strip down.
 */
#include "progressives/meters/UvOdoTextController.h"

namespace Pelzo {

void UvOdoTextController::Describe(Description<UvOdoTextController>& d) {
  d.Field("TextureAtlasDimensions", &UvOdoTextController::TextureAtlasDimensions)
      .Field("TextureAtlasVerticalPadding", &UvOdoTextController::TextureAtlasVerticalPadding)
      .Field("NumeralCount", &UvOdoTextController::NumeralCount)
      .Field("UvLeft", &UvOdoTextController::UvLeft)
      .Field("UvRight", &UvOdoTextController::UvRight)
      .Field("TopUvCrop", &UvOdoTextController::TopUvCrop)
      .Field("BottomUvCrop", &UvOdoTextController::BottomUvCrop)
      .Field("maxWidth", &UvOdoTextController::maxWidth)
      .Field("maxHeight", &UvOdoTextController::maxHeight);
}

Rect UvOdoTextController::UVs(const OdometerDigit& digit) const {
  // With 4 of 1024 pixels left over, each of ten numerals is about 0.0996 high. A 3 has its top at
  // 0.701, and half way to the 4 that is 0.651.
  const float numeral = (1 - TextureAtlasVerticalPadding / TextureAtlasDimensions.y) / NumeralCount;
  const float rest = 1 - digit.value * numeral;
  // The step from the 9 to the next 0 crosses the padding too.
  const float top = rest - digit.progress * (digit.value == NumeralCount - 1 ? rest : numeral);
  // While a 9 rolls on, the lower edge passes below 0, so the texture has to repeat.
  return Rect::Between({UvLeft, top - numeral + BottomUvCrop}, {UvRight, top - TopUvCrop});
}

}  // namespace Pelzo
