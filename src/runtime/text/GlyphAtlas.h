#pragma once

#include <unordered_map>

#include "runtime/drawing/Texture.h"
#include "runtime/text/Font.h"

namespace Pelzo {

/// Keeps the glyphs of one font on a few textures, each rasterised when it is first drawn.
///
/// Glyphs come in a dozen sizes only, and the next finer one is scaled down. So text is sharp at every scale and
/// between pixels, and a clip that zooms it does not fill the atlas.
class GlyphAtlas {
 public:
  /// Small enough for a new page to fit into the frame that first needs it.
  static constexpr int PageSide = 512;
  /// An atlas that has grown beyond this starts afresh with the next frame.
  static constexpr std::size_t MostPages = 24;

  struct Picture {
    /// Null for a glyph without ink.
    const Texture* texture = nullptr;
    /// In ems from the pen.
    Rect area;
    Rect uv;
  };

  explicit GlyphAtlas(const Font& font) : font(font) {}

  /// The size to ask for when an em covers so many pixels of the screen.
  static int SizeFor(float pixelsPerEm);
  /// The picture is good until the end of the frame.
  const Picture& Find(GlyphId glyph, int size);

 private:
  Picture Add(GlyphId glyph, int size);
  /// The upper left corner of a free block on the last page.
  glm::ivec2 Reserve(glm::ivec2 block);

  const Font& font;
  /// By size in the upper half of the key, and glyph in the lower.
  std::unordered_map<std::uint64_t, Picture> pictures;
  std::vector<std::unique_ptr<Texture>> pages;
  /// A page fills up shelf by shelf, from the left.
  glm::ivec2 next{0};
  int shelfHeight = 0;
  std::uint64_t lastUsedInFrame = 0;
};

}  // namespace Pelzo
