/*
 * Builds one quad per digit and separator, and rolls the numerals by changing texture coordinates
 * alone. `AdjustSpacing` rebuilds the mesh when the count or scale changes; `ShowDigits` then
 * walks the same vertices in the same order. Both must agree on where separators stand, or
 * coordinates land on the wrong quads.
 */
#include "progressives/meters/UvOdoRollupMeter.h"

#include "progressives/control/ProgressiveManager.h"
#include "runtime/core/Object.h"

namespace Pelzo {
namespace {

constexpr std::array<Vec2, 4> QuadCorners{{{0, 0}, {0, 1}, {1, 1}, {1, 0}}};

}  // namespace

PELZO_REGISTER(UvOdoRollupMeter);

void UvOdoRollupMeter::Describe(Description<UvOdoRollupMeter>& d) {
  d.Base<OdometerMeter>()
      .Field("MeterDimensions", &UvOdoRollupMeter::MeterDimensions)
      .Field("SeparatorDimensions", &UvOdoRollupMeter::SeparatorDimensions)
      .Field("SeparatorUvs", &UvOdoRollupMeter::SeparatorUvs)
      .Field("SeparatorVerticalOffset", &UvOdoRollupMeter::SeparatorVerticalOffset)
      .Field("digitObjectTemplate", &UvOdoRollupMeter::digitObjectTemplate);
}

void UvOdoRollupMeter::Check(const Report& report) {
  if (!Owner().Find<MeshRenderer>()) report("Expected a MeshRenderer with the numerals on the same object.");
}

void UvOdoRollupMeter::EnableStep() {
  if (gameName.empty()) AdoptLoadedGame();
  // Set before `Register`, so that the mesh has digits even if registering brings no value.
  SetMeter(ProgressiveManager::Instance().GetCurrentProgressiveValue(FetchProgressiveIdentifier()));
  Register();
}

float UvOdoRollupMeter::MeasureFittingScale() {
  // Seven digits of 83 without separators take 581, so a width of 240 gives about 0.41.
  return MeterDimensions.x / (DigitCount() * digitObjectTemplate.maxWidth + SeparatorCount() * SeparatorDimensions.x);
}

void UvOdoRollupMeter::AdjustSpacing() {
  const float heightScale = MeterDimensions.y / digitObjectTemplate.maxHeight;
  // With the default sizes the height scale is 40 / 102, about 0.39. It also caps the width, so
  // digits are squeezed but never stretched sideways.
  const Vec2 scale{std::min(CurrentScale(), heightScale), heightScale};
  const float digitWidth = digitObjectTemplate.maxWidth * scale.x;
  const Vec2 separator = SeparatorDimensions * Vec2(FittingScale(), heightScale);
  const float bottom = -MeterDimensions.y / 2;
  float x = -(DigitCount() * digitWidth + SeparatorCount() * separator.x) * horizontalPositionOffset / 2;

  Mesh().vertices.clear();
  Mesh().triangles.clear();
  for (int i = 0; i < DigitCount(); ++i) {
    // The empty coordinates are filled by `ShowDigits`, which follows each call of this method.
    AddQuad({x, bottom, digitWidth, MeterDimensions.y}, {});
    x += digitWidth * horizontalPositionOffset;
    if (!HasSeparatorAfter(i)) continue;
    AddQuad({x, bottom + SeparatorVerticalOffset, separator.x, separator.y}, SeparatorUvs);
    x += separator.x * horizontalPositionOffset;
  }
}

void UvOdoRollupMeter::ShowDigits() {
  auto vertex = Mesh().vertices.begin();
  for (int i = 0; i < DigitCount(); ++i) {
    const Rect uv = digitObjectTemplate.UVs(Digits()[i]);
    for (const Vec2 corner : QuadCorners) (vertex++)->uv = uv.At(corner);
    if (HasSeparatorAfter(i)) vertex += QuadCorners.size();
  }
}

void UvOdoRollupMeter::AddQuad(const Rect& area, const Rect& uv) const {
  MeshRenderer& mesh = Mesh();
  // The indices go in before the vertices, because they count from the mesh's present size: a
  // second quad gets 4, 5, 6, 6, 7, 4.
  for (const int corner : {0, 1, 2, 2, 3, 0}) mesh.triangles.push_back(static_cast<int>(mesh.vertices.size()) + corner);
  for (const Vec2 corner : QuadCorners) mesh.vertices.push_back({area.At(corner), uv.At(corner), {}});
}

}  // namespace Pelzo
