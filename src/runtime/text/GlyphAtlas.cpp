#include "runtime/text/GlyphAtlas.h"

#include "runtime/core/Clock.h"

namespace Pelzo {
namespace {

constexpr int Sizes[] = {12, 17, 24, 34, 48, 68, 96, 136, 192, 272, 384};

/// Clear, but white, so that no dark fringe is filtered into the ink.
constexpr Pixel NoInk{255, 255, 255, 0};

/// The glyph in white, with a clear pixel all round for its edges to fade into.
Bitmap Framed(const GlyphBitmap& glyph) {
  Bitmap block(glyph.size.x + 2, glyph.size.y + 2, NoInk);
  auto coverage = glyph.coverage.begin();
  for (int row = 1; row <= glyph.size.y; ++row) {
    for (int column = 1; column <= glyph.size.x; ++column) block.At(column, row).a = *coverage++;
  }
  return block;
}

}  // namespace

int GlyphAtlas::SizeFor(float pixelsPerEm) {
  // Small text needs the surplus. No size is over twice the one shown, where filtering would begin to skip pixels.
  const float wanted = std::max(pixelsPerEm, std::min(pixelsPerEm * 1.4f, 96.f));
  return *std::lower_bound(std::begin(Sizes), std::end(Sizes) - 1, wanted);
}

const GlyphAtlas::Picture& GlyphAtlas::Find(GlyphId glyph, int size) {
  const std::uint64_t frame = Time().Frame();
  if (std::exchange(lastUsedInFrame, frame) != frame && pages.size() > MostPages) {
    pictures.clear();
    pages.clear();
  }
  const auto [entry, isNew] = pictures.try_emplace(std::uint64_t(size) << 32 | glyph);
  if (isNew) entry->second = Add(glyph, size);
  return entry->second;
}

GlyphAtlas::Picture GlyphAtlas::Add(GlyphId glyph, int size) {
  const GlyphBitmap ink = font.Rasterise(glyph, size);
  const glm::ivec2 block = ink.size + 2;
  if (ink.coverage.empty() || block.x > PageSide || block.y > PageSide) return {};

  const glm::ivec2 place = Reserve(block);
  Texture& page = *pages.back();
  page.Write(place.x, place.y, Framed(ink));
  const Vec2 lowerLeft(ink.corner.x - 1, ink.corner.y + 1 - block.y);
  return {&page, Rect::Between(lowerLeft / Vec2(size), (lowerLeft + Vec2(block)) / Vec2(size)),
          page.UvOf(place.x, place.y, block.x, block.y)};
}

glm::ivec2 GlyphAtlas::Reserve(glm::ivec2 block) {
  if (next.x + block.x > PageSide) next = {0, next.y + std::exchange(shelfHeight, 0)};
  if (pages.empty() || next.y + block.y > PageSide) {
    pages.push_back(std::make_unique<Texture>(Bitmap(PageSide, PageSide, NoInk)));
    next = {0, 0};
    shelfHeight = 0;
  }
  shelfHeight = std::max(shelfHeight, block.y);
  return std::exchange(next, {next.x + block.x, next.y});
}

}  // namespace Pelzo
