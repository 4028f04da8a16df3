#pragma once

#include "progressives/meters/OdometerMeter.h"
#include "progressives/meters/UvOdoTextController.h"
#include "runtime/Runtime.h"
#include "runtime/content/IChecked.h"
#include "runtime/drawing/MeshRenderer.h"

namespace Pelzo {

/// An odometer that is one mesh, around its object's position: it writes the `MeshRenderer` beside it, whose texture is
/// an atlas of numerals. Digits keep their height, and grow narrower where they must. Without a `gameName` it takes
/// that of the game that was loaded last.
class UvOdoRollupMeter : public OdometerMeter, public IChecked {
 public:
  static void Describe(Description<UvOdoRollupMeter>& d);

  void Check(const Report& report) override;

 protected:
  void EnableStep() override;
  float MeasureFittingScale() override;
  void AdjustSpacing() override;
  void ShowDigits() override;

  MeshRenderer& Mesh() const { return *Ref(Owner().Find<MeshRenderer>()); }

  Vec2 MeterDimensions{240, 40};

 private:
  void AddQuad(const Rect& area, const Rect& uv) const;

  /// At full size.
  Vec2 SeparatorDimensions{20, 19};
  Rect SeparatorUvs{0.71f, 0.04f, 0.075f, 0.019f};
  /// From the digits' bottom edge to the separator's.
  float SeparatorVerticalOffset = 0;
  UvOdoTextController digitObjectTemplate;
};

}  // namespace Pelzo
