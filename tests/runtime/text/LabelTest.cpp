#include "runtime/text/Label.h"

#include "runtime/base/Text.h"
#include "runtime/core/UiRect.h"
#include "runtime/drawing/Canvas.h"
#include "runtime/text/GlyphAtlas.h"
#include "tests/support/Picture.h"
#include "tests/support/Stage.h"

namespace Pelzo {
namespace {

/// Notes which glyph pictures a label asks for.
struct QuadRecorder : IGeometrySink {
  void AddQuad(const Texture* texture, const Rect& area, const Rect& uv, const Color&) override {
    textures.insert(texture);
    texelsPerPixel = std::abs(uv.height) * texture->Size().y / (area.height * zoom);
  }
  void AddTriangles(const Texture*, std::span<const Vertex>, std::span<const int>) override {}
  float PixelsPerUnit() const override { return zoom; }

  float zoom = 1;
  float texelsPerPixel = 0;
  std::set<Ref<const Texture>, decltype([](auto a, auto b) { return a.GetLife() < b.GetLife(); })> textures;
};

class Labels : public Stage {
 protected:
  static constexpr float Size = 40;

  /// A label that has not woken, unless it has a parent.
  Label& Make(std::string_view text, Vec2 box = {0, 0}, Object* parent = nullptr) {
    Object& object = Object::Create("Label", parent, parent != nullptr);
    object.Add<UiRect>().size = box;
    auto& label = object.Add<Label>();
    label.font = LoadAsset<Font>("Lato-Heavy");
    label.sprites = LoadAsset<InlineSprites>("TextSprite_Coin");
    label.size = Size;
    label.SetText(text);
    return label;
  }

  float Width(std::string_view text) { return Make(text).TextBounds().width; }

  static std::vector<int> PiecesPerLine(Label& label) {
    std::map<float, int, std::greater<>> counts;
    for (const TextPiece& piece : label.Layout().pieces) ++counts[piece.position.y];
    std::vector<int> lines;
    for (const auto& [baseline, count] : counts) lines.push_back(count);
    return lines;
  }
};

TEST_F(Labels, ShowNamesInScriptsThatTheirFontLacks) {
  const AssetRef<Font> font = LoadAsset<Font>("Lato-Heavy");
  for (const std::string_view name :
       {"王芳", "김민준", "さくら", "สมชาย ใจดี", "राहुल शर्मा", "דנה", "محمد علي", "Zoë 王芳", "🎰🍀 Ann"}) {
    for (std::string_view rest = name; !rest.empty(); rest.remove_prefix(FirstCharacter(rest).size())) {
      EXPECT_FALSE(font->Shape(FirstCharacter(rest)).empty()) << name;
    }
  }
  // Arabic begins at the right, and its second word lies to the left of the first.
  const auto glyphs = font->Shape("محمد علي");
  EXPECT_EQ(glyphs.back().source, 0);
  EXPECT_GT(glyphs.front().source, 9);
}

TEST_F(Labels, LeaveOutWhatNoFontHas) {
  for (const char* name : {"Lato-Heavy", "Lato-Regular"}) {
    EXPECT_EQ(LoadAsset<Font>(name)->Shape("Ann🫠").size(), 3u) << name;
  }
  EXPECT_EQ(Width("💃🏽"), Width("💃")) << "Without the tone of the skin.";
}

TEST_F(Labels, BreakLinesBetweenWordsWhereTheyCan) {
  const std::pair<const char*, std::vector<int>> cases[] = {
      {"000 0", {4}},      {"000 000 0", {3, 4}},       {"00000     0", {5, 1}},   {"000-000", {4, 3}},
      {"0 -0000", {1, 5}}, {"000000000000", {5, 5, 2}}, {"0\n00\r\n0", {1, 2, 1}}, {"000\t000", {3, 3}},
  };
  for (const auto& [text, lines] : cases) EXPECT_EQ(PiecesPerLine(Make(text, {Width("00000"), 0})), lines) << text;

  EXPECT_EQ(PiecesPerLine(Make("00", {1, 0})), (std::vector{1, 1}));
  EXPECT_NEAR(Make("0\n\n0").TextBounds().height, (1 + 2 * 1.2) * Size, 0.1);
}

TEST_F(Labels, AlignEachLineWithinTheirRectangle) {
  Label& label = Make("0000\n00 ", {400, 200});
  const float digit = Width("0");
  EXPECT_NEAR(glm::length(label.TextBounds().Center()), 0, 0.01);
  EXPECT_NEAR(label.Layout().pieces[4].position.x, -digit, 0.01);

  label.align = HorizontalAlignment::Right;
  label.verticalAlign = VerticalAlignment::Top;
  EXPECT_NEAR(glm::distance(label.TextBounds().Max(), Vec2(200, 100)), 0, 0.01);
  EXPECT_NEAR(label.Layout().pieces[4].position.x, 200 - 2 * digit, 0.01);

  label.align = HorizontalAlignment::Left;
  label.verticalAlign = VerticalAlignment::Bottom;
  label.Layout();
  label.Owner().GetRect()->SetSize({600, 300});
  EXPECT_NEAR(glm::distance(label.TextBounds().Min(), Vec2(-300, -150)), 0, 0.01);
}

TEST_F(Labels, ShrinkUntilEveryWordFitsWholeButNeverGrow) {
  Label& label = Make("1,000,000,000", {120, 200});
  label.shrinkToFit = true;
  EXPECT_EQ(PiecesPerLine(label).size(), 1u);
  EXPECT_NEAR(label.TextBounds().width, 119, 1.1);

  label.SetText("1\n2\n3\n4\n5\n6");
  EXPECT_NEAR(label.TextBounds().height, 199, 1.1);

  label.SetText("1");
  EXPECT_EQ(label.Layout().pieces[0].size, Size);
}

TEST_F(Labels, KernWordsButKeepCountingDigitsStill) {
  EXPECT_LT(Width("AVA"), 2 * Width("A") + Width("V") - 1);
  EXPECT_FLOAT_EQ(Width("1,171.11"), Width("8,000.00"));
}

TEST_F(Labels, SetTagsAsSizesRisesAndSprites) {
  const auto& pieces = Make("<size=50%><voffset=0.8em>#</voffset></size>4<sprite name=\"Coin\">").Layout().pieces;
  ASSERT_EQ(pieces.size(), 3u);
  EXPECT_EQ(pieces[0].size, Size / 2);
  EXPECT_NEAR(pieces[0].position.y - pieces[1].position.y, 0.8 * Size / 2, 0.01);
  EXPECT_NE(pieces[2].sprite, nullptr);

  EXPECT_GT(Width("<sprite name=\"Coin\">4"), Width("4") + Size);
  EXPECT_EQ(Width("<sprite name=\"Gem\">4"), Width("4"));
}

TEST_F(Labels, SurviveAnyBytes) {
  QuadRecorder sink;
  for (const char* text : {"", "\n", "   ", "a\xff\xc3", "\xf0\x9f", "漢字 مرحبا 🎰", "<size=0>a", "<size=9999>W"}) {
    Label& label = Make(text, {100, 50});
    label.shrinkToFit = true;
    label.Draw(sink);
    EXPECT_EQ(label.Text(), text);
    EXPECT_TRUE(std::isfinite(label.TextBounds().x + label.TextBounds().y)) << text;
  }
}

TEST_F(Labels, StaySharpThroughAZoomWithoutFillingTheAtlas) {
  Label& label = Make("BIG WIN");
  QuadRecorder sink;
  for (sink.zoom = 0.2f; sink.zoom < 6; sink.zoom *= 1.01f) {
    label.Draw(sink);
    ASSERT_THAT(sink.texelsPerPixel, testing::AllOf(testing::Ge(0.999f), testing::Le(2.01f))) << sink.zoom;
  }
  EXPECT_LE(sink.textures.size() * GlyphAtlas::PageSide * GlyphAtlas::PageSide, 1024u * 1024);
}

TEST_F(Labels, AFullAtlasStartsAfreshButNotWithinAFrame) {
  GlyphAtlas& atlas = LoadAsset<Font>("Lato-Heavy")->Atlas();
  const Ref<const Texture> firstPage = atlas.Find(10, 384).texture;
  for (GlyphId glyph = 0; glyph < 250; ++glyph) atlas.Find(glyph, 384);
  EXPECT_TRUE(firstPage);

  Step();
  EXPECT_NE(atlas.Find(10, 384).texture, nullptr);
  EXPECT_FALSE(firstPage);
}

TEST_F(Labels, DrawTheirColoursOverTheirShadow) {
  Object& canvas = Object::Create("Canvas");
  canvas.Add<UiRect>();
  canvas.Add<Canvas>();
  Label& label = Make("I<color=#00FF00>I</color>", {0, 0}, &canvas);
  label.size = 300;
  label.color = {1, 0, 0};
  label.shadow = {0, 0, 1};
  label.shadowOffset = {0, -0.2f};
  Step();

  const Vec2 first(640 - label.TextBounds().width / 4, 360), second(1280 - first.x, 360), below(first.x, 210);
  const Picture picture;
  EXPECT_THAT(picture.At(first), LooksLike("#FF0000"));
  EXPECT_THAT(picture.At(second), LooksLike("#00FF00"));
  EXPECT_THAT(picture.At(below), LooksLike("#0000FF"));

  label.shadow.a = 0;
  label.color.a = 0.5f;
  EXPECT_THAT(Picture().At(second), LooksLike("#008000")) << "A fade must reach the tagged part too.";
}

TEST_F(Labels, AGradientRunsDownEachLine) {
  Label& label = Make("I\nI", {0, 0}, &Spawn<Canvas>().Owner());
  label.size = 200;
  label.gradientTop = {1, 0, 0};
  label.gradientBottom = {0, 0, 1};
  const Picture picture;
  for (const TextPiece& piece : label.Layout().pieces) {
    const auto at = [&](float height) { return picture.At({640, 360 + piece.position.y + height}); };
    EXPECT_GT(at(10).b, 220);
    EXPECT_GT(at(135).r, 220);
  }
}

TEST_F(Labels, OnlyTheStartOfAnEndlessTextIsLaidOutAndNoCharacterIsCutInTwo) {
  std::string endless;
  for (int i = 0; i < 1'000'000; ++i) endless += "€";
  const auto& pieces = Make(endless).Layout().pieces;
  EXPECT_EQ(pieces.size(), TextLayout::LongestText / 3);
  EXPECT_EQ(pieces.back().glyph, pieces.front().glyph);
}

TEST_F(Labels, AFileThatIsNoFontIsRefused) {
  Font font;
  font.file.bytes = std::as_bytes(std::span("no font at all"));
  EXPECT_THROW(font.Loaded(), std::runtime_error);
}

}  // namespace
}  // namespace Pelzo
