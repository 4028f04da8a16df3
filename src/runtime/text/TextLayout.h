#pragma once

#include "runtime/text/Font.h"
#include "runtime/text/InlineSprites.h"
#include "runtime/text/Markup.h"

namespace Pelzo {

BOOST_DEFINE_ENUM_CLASS(HorizontalAlignment, Left, Center, Right)
BOOST_DEFINE_ENUM_CLASS(VerticalAlignment, Bottom, Middle, Top)

/// All that decides where the glyphs of a text stand.
struct TextFormat {
  AssetRef<Font> font;
  AssetRef<InlineSprites> sprites;
  /// The height of an em, in the object's units.
  float size = 32;
  HorizontalAlignment align = HorizontalAlignment::Center;
  VerticalAlignment verticalAlign = VerticalAlignment::Middle;
  /// Breaks lines that are wider than the box: between words where it can.
  bool wrap = true;
  /// Makes the text smaller until the box holds it with every word whole.
  bool shrinkToFit = false;
  /// The distance between lines, as a multiple of their height.
  float lineSpacing = 1.2f;

  bool operator==(const TextFormat&) const = default;
};

/// A glyph or a sprite in its place.
struct TextPiece {
  GlyphId glyph = 0;
  const Sprite* sprite = nullptr;
  /// On the baseline; for a sprite, its lower left corner.
  Vec2 position{0};
  /// Its em; for a sprite, its height.
  float size = 0;
  std::optional<Color> color;
};

/// A text with tags, set in lines within a box.
struct TextLayout {
  /// Bytes beyond these are left out. No screen holds so many, and a text from outside must not hold up a frame.
  static constexpr std::size_t LongestText = 4096;

  /// A side of the box that is 0 sets no limit. Without a font nothing is set.
  static TextLayout Of(std::string_view text, const TextFormat& format, const Rect& box);

  std::vector<TextPiece> pieces;
  /// Around all lines, from the font's ascent to its descent. It may reach beyond the box.
  Rect bounds;
};

}  // namespace Pelzo
