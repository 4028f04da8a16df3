#pragma once

#include "progressives/meters/Odometer.h"
#include "runtime/base/Maths.h"
#include "runtime/describe/Description.h"

namespace Pelzo {

/// How the digits of an atlas odometer are cut from their texture: one column of numerals with the 0 at the top, which
/// repeats below the 9.
struct UvOdoTextController {
  static void Describe(Description<UvOdoTextController>& d);

  /// In pixels.
  Vec2 TextureAtlasDimensions{256, 1024};
  /// The pixels that are left over below the last numeral.
  float TextureAtlasVerticalPadding = 4;
  int NumeralCount = 10;
  // In texture coordinates. A negative crop adds room.
  float UvLeft = 0.085f;
  float UvRight = 0.41f;
  float TopUvCrop = 0;
  float BottomUvCrop = 0;
  // A digit's quad at full size.
  float maxWidth = 83;
  float maxHeight = 102;

  /// The part of the texture that a digit shows now.
  Rect UVs(const OdometerDigit& digit) const;
};

}  // namespace Pelzo
