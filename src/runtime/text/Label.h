#pragma once

#include "runtime/drawing/Drawable.h"
#include "runtime/text/ITextSink.h"
#include "runtime/text/TextLayout.h"

namespace Pelzo {

/// Shows a text with the tags of `Markup`, on a canvas or in the world: within its object's `UiRect`, or without one
/// around the object's position. The fields of `TextFormat` are its own, and may be changed at any time.
class Label : public Drawable, public ITextSink, public TextFormat {
 public:
  static void Describe(Description<Label>& d);

  /// The colour of a drop shadow, which lets the text read on busy art. There is none while it is clear.
  Color shadow{0, 0, 0, 0};
  /// In ems.
  Vec2 shadowOffset{0.02f, -0.06f};
  /// Tints that blend from the top of the capitals down to the baseline.
  Color gradientTop;
  Color gradientBottom;

  const std::string& Text() const override { return text; }
  void SetText(std::string_view newText) override;
  /// Shows a text from outside letter for letter, whatever tags it holds.
  void SetPlainText(std::string_view plain) { SetText(Markup::Inert(plain)); }

  Color GetColor() const override { return color; }
  void SetColor(Color newColor) override { color = newColor; }

  /// Lays the text out now, if anything has changed. It needs neither a window nor an active object.
  const TextLayout& Layout();
  /// The rectangle that the text takes up in the object's space.
  Rect TextBounds() { return Layout().bounds; }

  void Draw(IGeometrySink& sink) override;

 private:
  enum class Pass { Shadow, Face };

  void DrawPieces(IGeometrySink& sink, Pass pass) const;
  Color GradientAt(float height, const TextPiece& piece) const;

  std::string text;
  std::optional<TextLayout> layout;
  /// What the layout was made for.
  TextFormat laidOutFormat;
  Rect laidOutBox;
};

}  // namespace Pelzo
