/*
 * Turns a ring of wedges through its rotation controller and hands the wedges their values, at
 * once or one after another. SegmentOffset has to be set before a spin or a snap, since both read
 * it to know where to end. The pivot's angle at wake is kept as the one to which a reset returns.
 */
#include "bonuses/wheels/WheelRing.h"

#include <ranges>

#include "runtime/base/Log.h"
#include "runtime/base/Text.h"
#include "runtime/drawing/Drawable.h"

namespace Pelzo::Games {

PELZO_REGISTER(WheelRing);

void WheelRing::Describe(Description<WheelRing>& d) {
  d.Field("pivotPoint", &WheelRing::pivotPoint, Required)
      .Field("wheelRotationController", &WheelRing::wheelRotationController, Required)
      .Field("borderObjects", &WheelRing::borderObjects)
      .Field("wheelSegments", &WheelRing::wheelSegments)
      .Field("secondsBetweenValuesActivating", &WheelRing::secondsBetweenValuesActivating);
}

void WheelRing::WakeStep() {
  restAngle = WheelAngleOf(*pivotPoint);
  wheelRotationController->WheelSpinComplete += {this, [this] { WheelSpinComplete(); }};
}

void WheelRing::StartStep() {
  if (borderObjects.empty()) return Log::Error("each wheel ring must have one or more Border Objects assigned.");
  if (wheelSegments.empty()) return Log::Error("each wheel ring must have exactly Wheel Segments assigned.");
  for (const Ref<Object>& border : borderObjects) {
    auto* renderer = border->Find<Drawable>();
    if (!renderer) return Log::Error("each object assigned as a Border Object must have a renderer.");
    renderer->SetEnabled(true);
  }
}

bool WheelRing::IsOuterWheel() const { return Contains(Owner().Name(), "Outer"); }

void WheelRing::SpinWheel(float initialSpeed, WheelRotation rotation, bool enableTeasing) {
  wheelRotationController->Spin(SegmentOffset, initialSpeed, rotation, enableTeasing);
}

void WheelRing::ResetWheelRotation() {
  // The spin has to end before the ring is turned back, or it could move the ring away from its
  // rest angle again.
  SlamWheel(false);
  RotateWheel(restAngle);
  for (const auto& segment : wheelSegments) segment->ResetWedge();
}

void WheelRing::DisplayGeometry(bool enable) {
  pivotPoint->SetActive(enable);
  SetActive(borderObjects, enable);
  for (const auto& segment : wheelSegments) segment->DisplayGeometry(enable);
}

float WheelRing::DisplayValues(const Values& values, bool enable) {
  if (enable && !values.empty()) {
    Run(displaying, DisplayValuesRoutine(values));
    // The time goes by the wedges, not the values: 12 wedges at 0.08334 seconds give about 1
    // second, even when fewer values came.
    return secondsBetweenValuesActivating * wheelSegments.size();
  }
  // Stops the routine first, so that it cannot write further values into wedges that have just
  // been cleared.
  displaying.Stop();
  for (const auto& segment : wheelSegments) segment->DisplayValue("", enable, false, 0);
  return 0;
}

// Takes the values as a copy, because the routine goes on after the caller's list may be gone.
Routine WheelRing::DisplayValuesRoutine(Values values) {
  // The shorter list sets the end: surplus values are dropped, and surplus wedges keep what they
  // showed.
  for (std::size_t i = 0; i < std::min(values.size(), wheelSegments.size()); ++i) {
    wheelSegments[i]->DisplayValue(std::to_string(values[i]), true, false, values[i]);
    co_await Seconds(secondsBetweenValuesActivating);
  }
}

void WheelRing::DisplayValuesInstantly(const Values& values, bool enable) {
  for (std::size_t i = 0; i < std::min(values.size(), wheelSegments.size()); ++i) {
    wheelSegments[i]->DisplayValue(enable ? std::to_string(values[i]) : "", enable, enable, enable ? values[i] : 0);
  }
}

bool WheelRing::CheckAudioAnticipation(std::int64_t segmentValue) const {
  const auto isReached = [&](std::int64_t high) { return segmentValue >= high; };
  // With 1000, 500, 250, 100 and 50 in the list, a segment of 100 passes and one of 50 does not. A
  // list that is still empty gives false.
  return IsOuterWheel() && IsTeasing() && std::ranges::any_of(sortedWheelValues | std::views::take(4), isReached);
}

}  // namespace Pelzo::Games
