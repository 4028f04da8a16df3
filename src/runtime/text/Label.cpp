#include "runtime/text/Label.h"

#include "runtime/core/Object.h"
#include "runtime/core/UiRect.h"
#include "runtime/drawing/Blend.h"
#include "runtime/text/GlyphAtlas.h"

namespace Pelzo {
namespace {

GlyphAtlas::Picture PictureOf(const TextPiece& piece, const Font& font, float pixelsPerUnit) {
  if (!piece.sprite) return font.Atlas().Find(piece.glyph, GlyphAtlas::SizeFor(piece.size * pixelsPerUnit));
  const Vec2 size = piece.sprite->Size();
  return {&piece.sprite->GetTexture(), {0, 0, size.x / size.y, 1}, IGeometrySink::WholeTexture};
}

void AddShadedQuad(IGeometrySink& sink, const Texture* texture, const Rect& area, const Rect& uv, Color bottom,
                   Color top) {
  const auto corner = [&](float x, float y) { return Vertex{area.At({x, y}), uv.At({x, y}), y > 0 ? top : bottom}; };
  sink.AddTriangles(texture, std::array{corner(0, 0), corner(1, 0), corner(1, 1), corner(0, 1)},
                    IGeometrySink::QuadTriangles);
}

}  // namespace

PELZO_REGISTER(Label);

void Label::Describe(Description<Label>& d) {
  d.Base<Drawable>()
      .Field("text", &Label::text)
      .Field("font", &Label::font, Required)
      .Field("sprites", &Label::sprites)
      .Field("size", &Label::size)
      .Field("align", &Label::align)
      .Field("verticalAlign", &Label::verticalAlign)
      .Field("wrap", &Label::wrap)
      .Field("shrinkToFit", &Label::shrinkToFit)
      .Field("lineSpacing", &Label::lineSpacing)
      .Field("shadow", &Label::shadow)
      .Field("shadowOffset", &Label::shadowOffset)
      .Field("gradientTop", &Label::gradientTop)
      .Field("gradientBottom", &Label::gradientBottom);
}

void Label::SetText(std::string_view newText) {
  if (text == newText) return;
  text = newText;
  layout.reset();
}

const TextLayout& Label::Layout() {
  const TextFormat& format = *this;
  const UiRect* rect = Owner().GetRect();
  const Rect box = rect ? rect->LocalRect() : Rect{};
  if (!layout || laidOutFormat != format || laidOutBox != box) {
    layout = TextLayout::Of(text, format, box);
    laidOutFormat = format;
    laidOutBox = box;
  }
  return *layout;
}

void Label::Draw(IGeometrySink& sink) {
  if (color.a <= 0) return;
  // Accents, raised text and the shadow may reach beyond the lines.
  if (const Rect lines = Layout().bounds; !sink.CanShow(Rect::Between(lines.Min() - size, lines.Max() + size))) return;
  if (shadow.a > 0) DrawPieces(sink, Pass::Shadow);
  DrawPieces(sink, Pass::Face);
}

void Label::DrawPieces(IGeometrySink& sink, Pass pass) const {
  const float pixelsPerUnit = sink.PixelsPerUnit();
  const Color fade = Color{}.WithAlpha(color.a);
  const bool hasGradient = pass == Pass::Face && (gradientTop != Color{} || gradientBottom != Color{});
  for (const TextPiece& piece : layout->pieces) {
    const auto [texture, area, uv] = PictureOf(piece, *font, pixelsPerUnit);
    if (!texture) continue;
    Color tint = piece.sprite ? fade : piece.color ? *piece.color * fade : color;
    Vec2 corner = piece.position + area.Min() * piece.size;
    if (pass == Pass::Shadow) {
      tint = shadow.WithAlpha(shadow.a * tint.a);
      corner += shadowOffset * piece.size;
    }
    const Rect quad = Rect::Between(corner, corner + area.Size() * piece.size);
    if (!hasGradient || piece.sprite || piece.color) {
      sink.AddQuad(texture, quad, uv, tint);
    } else {
      AddShadedQuad(sink, texture, quad, uv, tint * GradientAt(quad.y, piece), tint * GradientAt(quad.Max().y, piece));
    }
  }
}

Color Label::GradientAt(float height, const TextPiece& piece) const {
  return Blend(gradientBottom, gradientTop, (height - piece.position.y) / (font->GetMetrics().capitals * piece.size));
}

}  // namespace Pelzo
