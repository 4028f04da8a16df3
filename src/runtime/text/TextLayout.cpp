#include "runtime/text/TextLayout.h"

#include "runtime/base/Text.h"

namespace Pelzo {
namespace {

/// The height of an inline sprite, and the gap on either side of it, in ems.
constexpr float SpriteHeight = 1;
constexpr float SpriteMargin = 0.07f;
/// A text must still fit a box that was sized to its own bounds.
constexpr float Slack = 1.0001f;
constexpr float SmallestScale = 0.1f;

enum class Kind { Ink, Hyphen, Space, LineEnd };

/// A piece before it has a line: its position counts from the pen.
struct Item {
  TextPiece piece;
  Kind kind;
  float advance;
  float top;
  float bottom;
};

struct Line {
  /// Without the spaces and the break at its end.
  std::span<const Item> items;
  float width = 0;
  /// From the top of the first line.
  float baseline = 0;
};

struct Block {
  std::vector<Line> lines;
  Vec2 size{0};
  bool splitsWord = false;
};

Kind KindOf(char character) {
  if (character == '\n') return Kind::LineEnd;
  if (character == ' ' || character == '\t' || character == '\r') return Kind::Space;
  return character == '-' ? Kind::Hyphen : Kind::Ink;
}

bool IsBlank(const Item& item) { return item.kind == Kind::Space || item.kind == Kind::LineEnd; }

void AddGlyphs(std::vector<Item>& items, const Markup::Span& span, const Font& font) {
  const auto& [size, rise, color] = span.style;
  const Font::Metrics& metrics = font.GetMetrics();
  for (const ShapedGlyph& glyph : font.Shape(span.text)) {
    items.push_back({{glyph.id, nullptr, glyph.offset * size + Vec2(0, rise), size, color},
                     KindOf(span.text[glyph.source]),
                     glyph.advance * size,
                     rise + metrics.ascent * size,
                     rise + metrics.descent * size});
  }
}

void AddSprite(std::vector<Item>& items, const Sprite& sprite, const Markup::Style& style, const Font& font) {
  const Font::Metrics& metrics = font.GetMetrics();
  const Vec2 corner = Vec2(SpriteMargin, (metrics.capitals - SpriteHeight) / 2) * style.size + Vec2(0, style.rise);
  const float width = SpriteHeight * sprite.Size().x / sprite.Size().y;
  items.push_back({{0, &sprite, corner, SpriteHeight * style.size},
                   Kind::Ink,
                   (width + 2 * SpriteMargin) * style.size,
                   style.rise + metrics.ascent * style.size,
                   style.rise + metrics.descent * style.size});
}

std::vector<Item> Shape(std::string_view text, const TextFormat& format) {
  std::vector<Item> items;
  items.reserve(text.size());
  for (const Markup::Span& span : Markup::Parse(text, format.size)) {
    if (!span.isSprite) {
      AddGlyphs(items, span, *format.font);
    } else if (const Sprite* sprite = format.sprites ? format.sprites->Find(span.text) : nullptr) {
      AddSprite(items, *sprite, span.style, *format.font);
    }
  }
  return items;
}

/// How many of the items go on the first line, and whether that cuts a word in two.
std::pair<std::size_t, bool> FirstLine(std::span<const Item> items, float room) {
  std::size_t wholeWords = 0;
  float pen = 0;
  for (std::size_t i = 0; i < items.size(); ++i) {
    if (items[i].kind == Kind::LineEnd) return {i + 1, false};
    pen += items[i].advance;
    if (pen > room && i > 0 && items[i].kind != Kind::Space) return {wholeWords ? wholeWords : i, !wholeWords};
    const bool followsWord = i > 0 && !IsBlank(items[i - 1]);
    if (items[i].kind == Kind::Space || (items[i].kind == Kind::Hyphen && followsWord)) wholeWords = i + 1;
  }
  return {items.size(), false};
}

void AddLine(Block& block, std::span<const Item> items, float lineSpacing) {
  const float top = std::ranges::max(items, {}, &Item::top).top;
  const float bottom = std::ranges::min(items, {}, &Item::bottom).bottom;
  const float gap = block.lines.empty() ? 0 : (top - bottom) * (lineSpacing - 1);
  while (!items.empty() && IsBlank(items.back())) items = items.first(items.size() - 1);

  Line& line = block.lines.emplace_back(Line{items, 0, -(block.size.y + gap + top)});
  for (const Item& item : items) line.width += item.advance;
  block.size = {std::max(block.size.x, line.width), -(line.baseline + bottom)};
}

Block BreakLines(std::span<const Item> items, const TextFormat& format, float room) {
  Block block;
  while (!items.empty()) {
    const auto [count, splitsWord] = FirstLine(items, format.wrap ? room : INFINITY);
    AddLine(block, items.first(count), format.lineSpacing);
    block.splitsWord |= splitsWord;
    items = items.subspan(count);
  }
  return block;
}

/// The largest scale, up to 1, at which the room holds the text.
float ScaleToFit(std::span<const Item> items, const TextFormat& format, Vec2 room) {
  const auto fits = [&](float scale) {
    const Block block = BreakLines(items, format, room.x / scale);
    return !block.splitsWord && glm::all(glm::lessThanEqual(block.size * scale, room));
  };
  if (fits(1)) return 1;
  float fitting = SmallestScale;
  for (float tooLarge = 1; tooLarge - fitting > 0.004f;) {
    const float middle = (fitting + tooLarge) / 2;
    (fits(middle) ? fitting : tooLarge) = middle;
  }
  return fitting;
}

}  // namespace

TextLayout TextLayout::Of(std::string_view text, const TextFormat& format, const Rect& box) {
  if (!format.font) return {};
  const std::vector<Item> items = Shape(CutToBytes(text, LongestText), format);
  const Vec2 room(box.width > 0 ? box.width * Slack : INFINITY, box.height > 0 ? box.height * Slack : INFINITY);
  const float scale = format.shrinkToFit ? ScaleToFit(items, format, room) : 1;
  const Block block = BreakLines(items, format, room.x / scale);

  // The alignments are numbered so that half of each is its fraction of the way across the box.
  const Vec2 anchor = Vec2(static_cast<int>(format.align), static_cast<int>(format.verticalAlign)) / 2.f;
  const Vec2 size = block.size * scale;
  const Vec2 corner = box.At(anchor) - size * anchor;
  TextLayout layout{.bounds = Rect::Between(corner, corner + size)};
  layout.pieces.reserve(items.size());
  for (const Line& line : block.lines) {
    Vec2 pen((block.size.x - line.width) * anchor.x, block.size.y + line.baseline);
    for (const Item& item : line.items) {
      if (!IsBlank(item)) {
        TextPiece& piece = layout.pieces.emplace_back(item.piece);
        piece.position = corner + (pen + piece.position) * scale;
        piece.size *= scale;
      }
      pen.x += item.advance;
    }
  }
  return layout;
}

}  // namespace Pelzo
