#pragma once

#include "runtime/text/ITextSink.h"
#include "toolkit/text/SimpleTextFieldCharPool.h"

namespace Pelzo {

/// Spells a short text in artwork: one child object for each character, lined up on one baseline. Characters without a
/// glyph are skipped. Content uses one of the two subclasses.
class SimpleTextField : public Component, public ITextSink {
 public:
  enum class Alignment { LEFT, RIGHT, CENTER };
  BOOST_DESCRIBE_NESTED_ENUM(Alignment, LEFT, RIGHT, CENTER)

  static void Describe(Description<SimpleTextField>& d);

  /// The characters that have a glyph, in the order of their `Definitions`.
  std::string Glyphs;
  std::vector<Template<PictureSink>> Definitions;
  /// Reuses glyphs, for a text that changes often.
  bool CacheOn = false;

  Alignment TextAlign = Alignment::CENTER;
  float TextKerning = 0;
  /// The field's object is scaled, up or down, until the line meets one of these. 0 sets no limit.
  float MaxWidth = 0;
  float MaxHeight = 0;

  /// The colour to start with. While it is white the glyphs keep their own.
  Color TextColor;
  /// Follows `TextColor` in every frame, so that a clip can drive it, unless `TextPreview` is set.
  bool SyncWithAnimation = false;
  bool TextPreview = false;

  const std::string& Text() const override { return text; }
  /// The first call throws when `Glyphs` and `Definitions` differ in length. The field then stays blank.
  void SetText(std::string_view newText) override;
  Color GetColor() const override { return currentTextColor.value_or(awake ? Color{} : TextColor); }
  void SetColor(Color color) override;

 protected:
  void WakeStep() override;
  void EnableStep() override { SyncColor(); }
  void LateStep() override { SyncColor(); }

  /// What the line's width and height start from.
  virtual float EmptyExtent() const = 0;
  virtual void Place(PictureSink& glyph, float pen) const = 0;

 private:
  /// Gives the size of the line.
  Vec2 CreateGlyphs();
  void Fit(Vec2 line);
  void LayOut(float lineWidth);
  void Recolor();
  void SyncColor();

  std::string text;
  /// None until the first change of colour.
  std::optional<Color> currentTextColor;
  std::vector<Ref<PictureSink>> chars;
  SimpleTextFieldCharPool charPool;
  bool awake = false;
};

}  // namespace Pelzo
