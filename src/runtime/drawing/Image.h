#pragma once

#include "runtime/drawing/PictureSink.h"

namespace Pelzo {

/// The edge from which a partly filled image grows.
BOOST_DEFINE_ENUM_CLASS(FillOrigin, Left, Right, Bottom, Top)

/// Fills its object's `UiRect` with a sprite, or with its plain colour when it has none. A sprite with a border is
/// sliced: its corners keep their size. On an object without a rectangle the sprite has its own size.
class Image : public PictureSink {
 public:
  static void Describe(Description<Image>& d);

  FillOrigin fillFrom = FillOrigin::Left;
  /// Shows the sprite unsliced, as large as fits without distortion.
  bool keepAspect = false;
  /// The part of the sprite that is shown. Beyond 0 and 1 the sprite repeats.
  Rect uv = IGeometrySink::WholeTexture;
  /// Whether the pointer stops at its rectangle, however transparent that is.
  bool catchesPointer = true;

  /// How much of it shows, from 0 to 1. Files and clips call it "fill".
  float Fill() const { return fill > 0 ? std::min(fill, 1.f) : 0; }
  void SetFill(float amount) { fill = amount; }

  Rect Bounds() const override;
  void Draw(IGeometrySink& sink) override;
  bool Catches(Vec2 point) const override { return catchesPointer && Bounds().Contains(point); }

 private:
  Rect PictureArea() const;
  /// The part of a rectangle that the fill leaves visible.
  Rect Filled(const Rect& whole) const;

  float fill = 1;
};

}  // namespace Pelzo
