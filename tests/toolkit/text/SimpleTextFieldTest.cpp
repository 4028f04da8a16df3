/*
 * Checks text drawn as one picture per character, both in the world and on a canvas. The fixture's
 * table maps "1" to a picture 10 wide and "€" to one 20 wide, with a kerning of 2, and the tests
 * set a text and then read the visible pictures' edges and colours. Most use a field that has not
 * woken yet, since text, colour and scale must work before that too.
 */
#include "toolkit/text/SimpleTextField.h"

#include "tests/support/Stage.h"
#include "toolkit/text/SimpleTextFieldSprite.h"

namespace Pelzo {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

constexpr Color Red{1, 0, 0}, Green{0, 1, 0}, Blue{0, 0, 1};

class GlyphFields : public Stage {
 protected:
  GlyphFields() {
    Author(R"(
      Narrow: { components: [ SpriteRenderer: { color: "#0000FF", sprite: { picture: { emoji: 🪙, size: 10 } } } ] }
      Wide: { components: [ SpriteRenderer: { color: "#0000FF", sprite: { picture: { emoji: 🪙, size: 20 } } } ] }
      NarrowImage: { rect: { size: [10, 10], pivot: [0, 0.5] }, components: [ Image: {} ] }
      WideImage: { rect: { size: [20, 20], pivot: [0, 0.5] }, components: [ Image: {} ] }
      InWorld:
        active: false
        components: [ SimpleTextFieldSprite: { Glyphs: 1€, Definitions: [Narrow, Wide], TextKerning: 2 } ]
      OnCanvas:
        components: [ SimpleTextFieldUI: { Glyphs: 1€, Definitions: [NarrowImage, WideImage], TextKerning: 2 } ]
    )");
  }

  SimpleTextField& Dormant() { return Place<SimpleTextField>("InWorld"); }

  static std::vector<PictureSink*> Shown(const SimpleTextField& field) {
    auto glyphs = field.Owner().FindAllInChildren<PictureSink>();
    // Cached glyphs stay below the field as inactive children and must not count as shown.
    std::erase_if(glyphs, [](PictureSink* glyph) { return !glyph->Owner().IsActive(); });
    return glyphs;
  }

  // Edges come sorted, so the order of the children doesn't matter, while a glyph drawn twice
  // still counts twice.
  static std::multiset<float> LeftEdges(const SimpleTextField& field) {
    std::multiset<float> edges;
    for (PictureSink* glyph : Shown(field)) edges.insert(glyph->GetTransform().position.x + glyph->Bounds().x);
    return edges;
  }

  static std::vector<Color> Colors(const SimpleTextField& field) {
    std::vector<Color> colors;
    for (PictureSink* glyph : Shown(field)) colors.push_back(glyph->color);
    return colors;
  }
};

TEST_F(GlyphFields, LineUpTheirGlyphs) {
  using enum SimpleTextField::Alignment;
  // "1€1" is 10 + 2 + 20 + 2 + 10 = 44 wide, so centred it starts at -22, -10 and 12; on the
  // canvas it sits half a unit further left. "A" is not in the table and draws nothing;
  // right-aligned, the "€" after it ends at -2, one kerning short of zero. The last text is broken
  // UTF-8 and must yield no glyphs.
  const std::tuple<const char*, SimpleTextField::Alignment, const char*, std::multiset<float>> cases[] = {
      {"InWorld", CENTER, "1€1", {-22, -10, 12}}, {"OnCanvas", CENTER, "1€1", {-22.5, -10.5, 11.5}},
      {"InWorld", LEFT, "€1", {0, 22}},           {"InWorld", RIGHT, "1A€", {-34, -22}},
      {"InWorld", CENTER, "\x82\xe2", {}},
  };
  for (const auto& [name, alignment, text, edges] : cases) {
    auto& field = Place<SimpleTextField>(name);
    field.TextAlign = alignment;
    field.SetText(text);
    EXPECT_EQ(LeftEdges(field), edges) << name << " " << text;
  }
}

TEST_F(GlyphFields, ScaleToTheTighterLimit) {
  // The scale is the limit divided by the unscaled size: 88 / 44 = 2 in width, 5 / 20 = 0.25 in
  // height, and the smaller one wins when both are set. Zero means no limit. Where nothing is
  // drawn there is no size to divide by, so the scale of 3 stays.
  const std::tuple<float, float, const char*, float> cases[] = {
      {88, 0, "1€1", 2}, {0, 5, "1€1", 0.25}, {88, 10, "1€1", 0.5}, {0, 0, "1€1", 3}, {88, 10, "", 3}, {88, 0, "AB", 3},
  };
  for (const auto& [maxWidth, maxHeight, text, scale] : cases) {
    auto& field = Dormant();
    field.GetTransform().scale = Vec3(3);
    field.MaxWidth = maxWidth;
    field.MaxHeight = maxHeight;
    field.SetText(text);
    EXPECT_EQ(field.GetTransform().scale, Vec3(scale)) << maxWidth << " x " << maxHeight << " " << text;
  }
}

TEST_F(GlyphFields, ReuseGlyphsOnlyWithTheCacheOn) {
  for (const bool cacheOn : {false, true}) {
    auto& field = Dormant();
    field.CacheOn = cacheOn;
    // No text here needs more than two "1" and one "€", so with the cache on three children remain
    // at the end, whatever the order of texts.
    for (const char* text : {"11€", "€", "1€1", "€1"}) field.SetText(text);
    // "€1" is 32 wide, which puts its edges at -16 and at -16 + 20 + 2 = 6. Glyphs left over from
    // earlier texts would add edges.
    EXPECT_THAT(LeftEdges(field), ElementsAre(-16, 6));
    field.SetText("");
    EXPECT_THAT(Shown(field), IsEmpty());
    EXPECT_EQ(field.Owner().ChildCount(), cacheOn ? 3u : 0u);
  }
}

TEST_F(GlyphFields, GlyphsKeepTheirOwnColourUntilItIsChanged) {
  auto& field = Dormant();
  field.Owner().SetActive(true);
  field.SetText("1");
  // Setting the default colour is no change, so the glyph keeps the blue of its definition.
  field.SetColor({});
  EXPECT_THAT(Colors(field), ElementsAre(Blue));
  field.SetColor(Red);
  EXPECT_THAT(Colors(field), ElementsAre(Red));
  // Glyphs made after the change take the colour of the field as well.
  field.SetText("€€");
  EXPECT_THAT(Colors(field), ElementsAre(Red, Red));
}

TEST_F(GlyphFields, WhatCodeSetBeforeWakeWinsOverTheFile) {
  Author(
      R"(Preset: { template: InWorld, components: [ SimpleTextFieldSprite: { Text: "11", TextColor: "#FF0000" } ] })");
  auto &untouched = Place<SimpleTextField>("Preset"), &filled = Place<SimpleTextField>("Preset");
  // The text and colour from the file can be read before the field wakes.
  EXPECT_EQ(untouched.Text(), "11");
  EXPECT_EQ(untouched.GetColor(), Red);
  filled.SetText("€");
  filled.SetColor(Green);

  // Waking applies the values from the file, but must not overwrite those that were set on the
  // second field meanwhile.
  untouched.Owner().SetActive(true);
  filled.Owner().SetActive(true);
  EXPECT_THAT(Colors(untouched), ElementsAre(Red, Red));
  EXPECT_THAT(Colors(filled), ElementsAre(Green));
}

TEST_F(GlyphFields, FollowAnAnimatedColourUnlessPreviewed) {
  auto& field = Place<SimpleTextField>("OnCanvas");
  field.SetText("1");
  field.SyncWithAnimation = true;
  // Written straight to the field, as an animation would do it, so only the next frame can pick it
  // up.
  field.TextColor = Red;
  Step();
  EXPECT_THAT(Colors(field), ElementsAre(Red));

  field.TextPreview = true;
  field.TextColor = Green;
  Step();
  EXPECT_THAT(Colors(field), ElementsAre(Red));
}

TEST_F(GlyphFields, ACopyShowsItsTextOnce) {
  auto& original = Place<SimpleTextField>("OnCanvas");
  original.SetText("1€");
  // The original already has its glyphs when it is copied. Drawing the text again on top of copied
  // ones would double the edges.
  EXPECT_EQ(LeftEdges(Instantiate(original, nullptr)), LeftEdges(original));
}

TEST_F(GlyphFields, TheSharedGoldDigitsTakeTheOrderOfTheirField) {
  auto& field = Place<SimpleTextFieldSprite>("GoldDigitsInWorld");
  field.order = 7;
  field.SetText("1,234.5K");
  // Digits, comma, point and letter each need a glyph of their own: eight characters, eight
  // pictures.
  ASSERT_EQ(Shown(field).size(), 8u);
  EXPECT_EQ(Shown(field).back()->order, 7);
}

TEST_F(GlyphFields, UnequalTablesAreReportedOnce) {
  auto& field = Dormant();
  // Three characters face two definitions. The field then draws nothing, not even for the
  // characters that would have a partner.
  field.Glyphs = "123";
  field.Owner().SetActive(true);
  EXPECT_TRUE(TookError("Simple Text Field: Glyphs and Definitions arrays must be equal in size."));
  field.SetText("12");
  EXPECT_THAT(Shown(field), IsEmpty());
}

}  // namespace
}  // namespace Pelzo
