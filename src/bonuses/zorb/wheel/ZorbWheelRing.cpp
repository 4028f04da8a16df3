#include "bonuses/zorb/wheel/ZorbWheelRing.h"

namespace Pelzo::Games {

PELZO_REGISTER(ZorbWheelRing);

void ZorbWheelRing::Describe(Description<ZorbWheelRing>& d) {
  using Self = ZorbWheelRing;
  d.Field("pivotPoint", &Self::pivotPoint, Required)
      .Field("wheelRotationController", &Self::wheelRotationController, Required)
      .Field("wheelSpinInfo", &Self::wheelSpinInfo, Required)
      .Field("borderObjects", &Self::borderObjects, Required)
      .Field("wheelSegments", &Self::wheelSegments, Required)
      .Field("secondsBetweenSegmentsDimming", &Self::secondsBetweenSegmentsDimming)
      .Field("segmentChimeProximityThreshold", &Self::segmentChimeProximityThreshold)
      .Field("secondsBetweenValuesActivating", &Self::secondsBetweenValuesActivating);
}

void ZorbWheelRing::WakeStep() {
  restAngle = WheelAngleOf(*pivotPoint);
  const std::string eachRing = "In Zorb, in the ZorbDigitalGlassController, each wheel ring must have ";
  if (borderObjects.empty()) throw std::runtime_error(eachRing + "one or more Border Objects assigned.");
  if (wheelSegments.size() != ZorbSegmentsPerRing) {
    throw std::runtime_error(eachRing + "exactly 12 Wheel Segments assigned.");
  }
  for (const auto& border : borderObjects) border->SetEnabled(true);
}

ZorbWheelSegment& ZorbWheelRing::SegmentAtPointer() const {
  const long wedges = std::lround((WHEEL_DEGREES - WheelAngleOf(*pivotPoint)) / SEGMENT_WEDGE_ANGLE);
  return *wheelSegments.at(wedges % ZorbSegmentsPerRing);
}

void ZorbWheelRing::DisplayGeometry(bool enable) {
  for (const auto& border : borderObjects) border->Owner().SetActive(enable);
  for (const auto& segment : wheelSegments) segment->DisplayGeometry(enable);
}

void ZorbWheelRing::DisplayValuesInstantly(const ZorbRingValues& values) {
  revealing.Stop();
  for (std::size_t i = 0; i < wheelSegments.size(); ++i) {
    i < values.size() ? wheelSegments[i]->DisplayValue(values[i]) : wheelSegments[i]->ClearValue();
  }
}

float ZorbWheelRing::DisplayValues(const ZorbRingValues& values) {
  DisplayValuesInstantly({});
  if (values.empty()) return 0;
  revealing = Run(RevealValues(values));
  return ZorbSegmentsPerRing * secondsBetweenValuesActivating;
}

/// Each wait counts from the start, as waits that are rounded up to frames would overrun the time that was promised.
Routine ZorbWheelRing::RevealValues(ZorbRingValues values) {
  const double start = Time().Scaled();
  for (std::size_t i = 0; i < std::min(values.size(), wheelSegments.size()); ++i) {
    wheelSegments[i]->DisplayValue(values[i]);
    PlaySound(AudioType::WheelReveal);
    co_await Seconds(start + (i + 1) * secondsBetweenValuesActivating - Time().Scaled());
  }
}

void ZorbWheelRing::SetSegmentValueActive(bool active) {
  if (segmentOffset >= 0) wheelSegments.at(segmentOffset)->SetSegmentValueActive(active);
}

void ZorbWheelRing::SpinWheel(WheelThrow thrown, WheelType type, bool enableTeasing) {
  segmentOffset = -1;
  rotationDirection = thrown.Rotation();
  wheelSpinInfo->wheelType = type;
  wheelRotationController->Spin(segmentOffset, thrown.WheelSpeed, rotationDirection, enableTeasing);
}

void ZorbWheelRing::UpdateSpin(int stopIndex) {
  segmentOffset = stopIndex;
  wheelRotationController->UpdateSpin(stopIndex);
}

void ZorbWheelRing::RotateWheel(float angle) {
  wheelRotationController->Slam(false);
  SetWheelAngle(*pivotPoint, restAngle + angle);
}

bool ZorbWheelRing::PerformSegmentAtPointerEffects(bool chimeOnly) {
  if (!IsSpinning() && !chimeOnly) return false;
  bool anticipation = false;
  for (int i = 0; i < std::ssize(wheelSegments); ++i) {
    const float distance = DistanceFromPointer(i);
    if (std::abs(distance) > 2 * SEGMENT_WEDGE_ANGLE) continue;
    ZorbWheelSegment& segment = *wheelSegments[i];
    const float ratio = Clamp01(1 - std::abs(distance) / ONE_THIRD_WEDGE_ANGLE);
    if (segment.PlayWheelChimeSound(ratio, segmentChimeProximityThreshold)) PlaySound(AudioType::WheelChime);
    if (chimeOnly) continue;
    segment.Face().InterpolateSegmentOverBright(ratio);
    const float ahead = distance * SignOf(rotationDirection);
    const bool isNext = ahead > ONE_THIRD_WEDGE_ANGLE && ahead <= SEGMENT_WEDGE_ANGLE;
    anticipation |= isNext && wheelRotationController->IsTeasing() && IsAmongBestThree(segment.NumericValue());
  }
  return anticipation;
}

float ZorbWheelRing::DistanceFromPointer(int segment) const {
  return std::remainder(-segment * SEGMENT_WEDGE_ANGLE - WheelAngleOf(*pivotPoint), WHEEL_DEGREES);
}

bool ZorbWheelRing::IsAmongBestThree(std::int64_t value) const {
  return std::ranges::count_if(wheelSegments, [value](const auto& other) { return other->NumericValue() > value; }) < 3;
}

Routine ZorbWheelRing::DimTowardsWinner() {
  for (int away = ZorbSegmentsPerRing / 2; away > 0; --away) {
    wheelSegments.at((segmentOffset + away) % ZorbSegmentsPerRing)->SetSegmentFullyDim();
    wheelSegments.at((segmentOffset + ZorbSegmentsPerRing - away) % ZorbSegmentsPerRing)->SetSegmentFullyDim();
    co_await Seconds(secondsBetweenSegmentsDimming);
  }
}

void ZorbWheelRing::InstantlyDimNonWinningSegments() {
  for (int i = 0; i < std::ssize(wheelSegments); ++i) {
    if (i != segmentOffset) wheelSegments[i]->SetSegmentFullyDim();
  }
}

void ZorbWheelRing::SetWheelRingMidDim() {
  for (const auto& segment : wheelSegments) segment->SetSegmentMidDim();
}

void ZorbWheelRing::UndimWheelRing() {
  dimming.Stop();
  for (const auto& segment : wheelSegments) segment->SetSegmentToNormalBrightness();
}

}  // namespace Pelzo::Games
