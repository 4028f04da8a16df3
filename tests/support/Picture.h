#pragma once

#include <gmock/gmock.h>

#include "runtime/drawing/Sprite.h"
#include "tests/support/Gestures.h"

namespace Pelzo {

/// What the screen shows at one moment: `EXPECT_THAT(Picture().At(button), LooksLike("#FF0000"))`.
class Picture {
 public:
  /// Draws the world as it stands, in a window that opens off the screen on first use. No frame passes.
  Picture();

  Pixel At(Spot spot) const;
  /// The box around all that differs from the black of an empty screen, in screen points.
  Rect DrawnArea() const;
  /// Writes `<name>.png` for a person to look at, if the environment variable PELZO_PICTURES names a folder.
  void Save(const std::string& name) const;

  Bitmap bitmap;
};

/// Matches a pixel within rounding of a colour "#RRGGBB".
testing::Matcher<Pixel> LooksLike(std::string_view color);

/// A sprite of one colour.
AssetRef<Sprite> PlainSprite(int width, int height, Pixel fill = {255, 255, 255, 255});

void PrintTo(const Pixel& pixel, std::ostream* out);
void PrintTo(const Rect& rect, std::ostream* out);

}  // namespace Pelzo

namespace glm {

template <length_t Length, class Number, qualifier Precision>
void PrintTo(const vec<Length, Number, Precision>& vector, std::ostream* out) {
  *out << fmt::format("({}", vector[0]);
  for (length_t i = 1; i < Length; ++i) *out << fmt::format(", {}", vector[i]);
  *out << ')';
}

}  // namespace glm
