#pragma once

#include <cstdint>
#include <string_view>
#include <vector>

#include "runtime/describe/Description.h"

namespace Pelzo {

class GlyphAtlas;

using GlyphId = std::uint32_t;

/// Lengths are in ems, so they hold at every size.
struct ShapedGlyph {
  GlyphId id;
  std::uint32_t source;  ///< The first byte of the text that it stands for.
  float advance;
  Vec2 offset;
};

struct GlyphBitmap {
  glm::ivec2 size{0};
  /// The upper left corner, in pixels from the pen.
  glm::ivec2 corner{0};
  /// Row by row from the top.
  std::vector<std::uint8_t> coverage;
};

/// A typeface: it turns text into glyphs, and glyphs into pixels.
class Font : public Asset {
 public:
  /// Heights over the baseline, in ems.
  struct Metrics {
    float ascent = 0;
    float descent = 0;  ///< Negative.
    float capitals = 0;
  };

  static void Describe(Description<Font>& d);

  Font();
  ~Font() override;

  /// A TrueType or OpenType file.
  Blob file;
  /// Those that lend the characters which this one lacks, the first that has one before the others.
  std::vector<AssetRef<Font>> fallbacks;

  void Loaded() override;

  const Metrics& GetMetrics() const;
  /// Leaves out the characters that no font has, such as a new emoji, but not the tabs and line breaks.
  std::vector<ShapedGlyph> Shape(std::string_view text) const;
  GlyphBitmap Rasterise(GlyphId glyph, int pixelsPerEm) const;
  GlyphAtlas& Atlas() const { return *atlas; }

 private:
  class Face;
  /// A part of a text that one font sets.
  struct Run {
    GlyphId font;  ///< 0 for this one, and from 1 on the fallbacks.
    std::size_t begin, end;
  };

  std::vector<ShapedGlyph> ShapeRuns(std::string_view text) const;
  std::vector<Run> RunsOf(std::string_view text) const;
  GlyphId FontFor(std::string_view character) const;
  Face& FaceOf(GlyphId font) const { return font == 0 ? *face : *fallbacks[font - 1]->face; }

  std::unique_ptr<Face> face;
  std::unique_ptr<GlyphAtlas> atlas;
};

}  // namespace Pelzo
