/*
 * Turns a string into a row of glyph objects. SetText hands the old glyphs back to the pool,
 * fetches new ones, measures the line, scales the owner, then places and colours them. The pool is
 * set up by the first SetText, or on waking if none came before.
 */
#include "toolkit/text/SimpleTextField.h"

#include "runtime/core/Object.h"

namespace Pelzo {

void SimpleTextField::Describe(Description<SimpleTextField>& d) {
  d.Field("Glyphs", &SimpleTextField::Glyphs)
      .Field("Definitions", &SimpleTextField::Definitions)
      .Field("CacheOn", &SimpleTextField::CacheOn)
      .Field("Text", &SimpleTextField::text)
      .Field("TextAlign", &SimpleTextField::TextAlign)
      .Field("TextKerning", &SimpleTextField::TextKerning)
      .Field("MaxWidth", &SimpleTextField::MaxWidth)
      .Field("MaxHeight", &SimpleTextField::MaxHeight)
      .Field("TextColor", &SimpleTextField::TextColor)
      .Field("SyncWithAnimation", &SimpleTextField::SyncWithAnimation)
      .Field("TextPreview", &SimpleTextField::TextPreview)
      // A copy of a live field comes with copies of its glyphs, and must know them to take them away.
      .Copied(&SimpleTextField::chars);
}

void SimpleTextField::SetText(std::string_view newText) {
  text = newText;
  if (!charPool.IsInitialised()) charPool.Init(Owner(), Glyphs, Definitions, CacheOn);
  for (const auto& glyph : std::exchange(chars, {})) charPool.ReturnChar(*glyph);
  if (text.empty()) return;

  const Vec2 line = CreateGlyphs();
  Fit(line);
  LayOut(line.x);
  Recolor();
}

void SimpleTextField::SetColor(Color color) {
  if (color == GetColor()) return;
  currentTextColor = color;
  Recolor();
}

void SimpleTextField::WakeStep() {
  awake = true;
  // Needs `awake` set first: until then GetColor gives TextColor itself, and SetColor would return
  // early. A TextColor equal to the default leaves currentTextColor unset.
  if (!currentTextColor) SetColor(TextColor);
  if (!charPool.IsInitialised()) SetText(text);
}

Vec2 SimpleTextField::CreateGlyphs() {
  const std::vector<std::string_view> characters = CharactersOf(text);
  Vec2 line(EmptyExtent());
  for (const std::string_view character : characters) {
    PictureSink* glyph = charPool.FetchChar(character);
    if (!glyph) continue;
    const Rect bounds = glyph->Bounds();
    line = {line.x + bounds.width, std::max(line.y, bounds.height)};
    chars.push_back(glyph);
  }
  // The text is not empty here, so the unsigned subtraction cannot wrap. Three characters with a
  // kerning of 2 add 4.
  line.x += static_cast<float>(characters.size() - 1) * TextKerning;
  return line;
}

void SimpleTextField::Fit(Vec2 line) {
  if ((MaxWidth == 0 && MaxHeight == 0) || line.x <= 0 || line.y <= 0) return;
  // A missing limit counts as infinite, so the other one decides. A line of 200 by 50 with limits
  // 100 and 50 gives the smaller of 0.5 and 1.
  const auto scaleFor = [](float limit, float extent) { return limit == 0 ? INFINITY : limit / extent; };
  GetTransform().scale = Vec3(std::min(scaleFor(MaxWidth, line.x), scaleFor(MaxHeight, line.y)));
}

void SimpleTextField::LayOut(float lineWidth) {
  // Puts the origin at the line's left end, right end or middle: a width of 10 starts at 0, -10 or
  // -5.
  float pen = TextAlign == Alignment::LEFT ? 0 : TextAlign == Alignment::RIGHT ? -lineWidth : -lineWidth / 2;
  for (const auto& glyph : chars) {
    Place(*glyph, pen);
    pen += glyph->Bounds().width + TextKerning;
  }
}

void SimpleTextField::Recolor() {
  if (!currentTextColor) return;
  for (const auto& glyph : chars) glyph->color = *currentTextColor;
}

void SimpleTextField::SyncColor() {
  // SetColor returns early for an unchanged colour, so calling this in every frame stays cheap.
  if (SyncWithAnimation && !TextPreview) SetColor(TextColor);
}

}  // namespace Pelzo
