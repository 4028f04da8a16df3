#include "runtime/drawing/Image.h"

#include "runtime/core/Object.h"
#include "runtime/core/UiRect.h"
#include "runtime/drawing/Repeating.h"

namespace Pelzo {
namespace {

/// The four lines each way that cut a rectangle into nine. Margins that leave no room shrink together.
std::array<Vec2, 4> SliceLines(const Rect& whole, Vec2 low, Vec2 high) {
  const Vec2 shrink = glm::min(whole.Size() / glm::max(low + high, 1e-6f), 1.f);
  return {whole.Min(), whole.Min() + low * shrink, whole.Max() - high * shrink, whole.Max()};
}

Rect Slice(const std::array<Vec2, 4>& lines, int column, int row) {
  return Rect::Between({lines[column].x, lines[row].y}, {lines[column + 1].x, lines[row + 1].y});
}

/// The part of `to` that corresponds to a part of `from`.
Rect Corresponding(const Rect& part, const Rect& from, const Rect& to) {
  return Rect::Between(to.At((part.Min() - from.Min()) / from.Size()), to.At((part.Max() - from.Min()) / from.Size()));
}

}  // namespace

PELZO_REGISTER(Image);

void Image::Describe(Description<Image>& d) {
  d.Base<PictureSink>()
      .Field("fill", &Image::fill)
      .Field("fillFrom", &Image::fillFrom)
      .Field("keepAspect", &Image::keepAspect)
      .Field("uv", &Image::uv)
      .Field("catchesPointer", &Image::catchesPointer);
}

Rect Image::Bounds() const {
  if (const UiRect* rect = Owner().GetRect()) return rect->LocalRect();
  return sprite ? sprite->Bounds() : Rect{};
}

void Image::Draw(IGeometrySink& sink) {
  const Rect area = PictureArea();
  const Rect filled = Filled(area);
  if (filled.IsEmpty()) return;
  if (!sprite) return sink.AddQuad(nullptr, filled, IGeometrySink::WholeTexture, color);

  const Vec4 border = keepAspect ? Vec4(0) : sprite->border;
  const Vec2 low(border[0], border[1]), high(border[2], border[3]);
  const auto areaLines = SliceLines(area, low, high);
  const auto spriteLines = SliceLines(IGeometrySink::WholeTexture, low / sprite->Size(), high / sprite->Size());
  for (int i = 0; i < 9; ++i) {
    const Rect slice = Slice(areaLines, i % 3, i / 3);
    const Rect shown = slice.Intersection(filled);
    if (shown.IsEmpty()) continue;
    const Rect ofSprite = Corresponding(shown, slice, Slice(spriteLines, i % 3, i / 3));
    AddRepeatingQuad(sink, &sprite->GetTexture(), shown, Rect::Between(uv.At(ofSprite.Min()), uv.At(ofSprite.Max())),
                     color);
  }
}

Rect Image::PictureArea() const {
  const Rect bounds = Bounds();
  if (!keepAspect || !sprite) return bounds;
  const Vec2 own = sprite->Size() * glm::abs(uv.Size());
  const Vec2 half = own * std::min(bounds.width / own.x, bounds.height / own.y) / 2.f;
  return Rect::Between(bounds.Center() - half, bounds.Center() + half);
}

Rect Image::Filled(const Rect& whole) const {
  Vec2 from(0), to(1);
  if (fillFrom == FillOrigin::Left) to.x = Fill();
  if (fillFrom == FillOrigin::Right) from.x = 1 - Fill();
  if (fillFrom == FillOrigin::Bottom) to.y = Fill();
  if (fillFrom == FillOrigin::Top) from.y = 1 - Fill();
  return Rect::Between(whole.At(from), whole.At(to));
}

}  // namespace Pelzo
