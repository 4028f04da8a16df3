/*
 * Finds how many digits the win meter needs, and moves it between layouts. Reset lays it out for
 * the size it is given and remembers that; Resize later picks the clip that leads from there to
 * the size of the actual value. The dashes are counted from the same remembered size, so Reset has
 * to come before they are shown.
 */
#include "bonuses/zorb/meter/MeterResizeAnimations.h"

#include "runtime/core/Object.h"

namespace Pelzo::Games {

void MeterResizeAnimations::Describe(Description<MeterResizeAnimations>& d) {
  using Self = MeterResizeAnimations;
  d.Field("animationComponent", &Self::animationComponent)
      .Field("resize4To3", &Self::resize4To3)
      .Field("resize4To2", &Self::resize4To2)
      .Field("resize3To2", &Self::resize3To2)
      .Field("buildMeterDashes", &Self::buildMeterDashes);
}

std::int64_t MeterResizeAnimations::LargestValue(const IZorbParameters& wheel) {
  const auto best = [](const ZorbRingValues& ring) {
    return std::ranges::max(ring, {}, &ZorbSegmentValue::value).value;
  };
  const std::int64_t inner = best(wheel.Values.inner);
  const std::int64_t middle = best(wheel.Values.middle);
  // Each ring is one decimal place: bests of 9, 8 and 7 from the inside out make 9 + 80 + 700 =
  // 789.
  if (wheel.WheelType == WheelType::Build) return inner + 10 * middle + 100 * best(wheel.Values.outer);
  std::int64_t largest = 0;
  for (const ZorbSegmentValue& outer : wheel.Values.outer) {
    // The highest outer number need not pay most, so each is tried: with 10 and 20 inside, a
    // multiplier of 3 gives 90, but an added 50 only 80.
    largest = std::max(largest, outer.Multiplies() ? outer.value * (inner + middle) : outer.value + inner + middle);
  }
  return largest;
}

int MeterResizeAnimations::SizeFor(std::int64_t value) {
  int size = value <= 10 ? 1 : 2;
  // 1099 is cut to 109 and stops at size 3, while 1100 is cut to 110, then to 11, and reaches 4.
  for (; value > 109; value /= 10) ++size;
  return size;
}

void MeterResizeAnimations::Reset(int size) {
  ShowDashes(false);
  currentSize = size;
  // The first frame of a shrinking clip is the full layout, so any clip from this size will do;
  // size 4 takes the one to 2 if there is none to 3.
  Shrink(size, size == 4 && resize4To3 ? 3 : 2).PoseFirstFrame();
}

float MeterResizeAnimations::Resize(std::int64_t value) const {
  // currentSize is left alone, so CurrentSize still gives the size of the last Reset after
  // shrinking.
  const Playable shrink = Shrink(currentSize, SizeFor(value));
  return shrink.Play() ? shrink.Duration() : 0;
}

Playable MeterResizeAnimations::Shrink(int from, int to) const {
  if (from == 4 && to == 3) return Playable::Adding(animationComponent.Get(), resize4To3);
  if (from == 4 && to == 2) return Playable::Adding(animationComponent.Get(), resize4To2);
  if (from == 3 && to == 2) return Playable::Adding(animationComponent.Get(), resize3To2);
  return {};
}

void MeterResizeAnimations::ShowDashes(bool show) const {
  for (int i = 0; i < std::ssize(buildMeterDashes); ++i)
    buildMeterDashes[i]->Owner().SetActive(show && i < currentSize);
}

void MeterResizeAnimations::HideDashOf(ZorbRing ring) const {
  // Dashes count from the left and rings from the units: at size 3, ring number 0 hides dash 2 and
  // ring number 1 hides dash 1.
  const int dash = currentSize - 1 - static_cast<int>(ring);
  if (dash >= 0 && dash < std::ssize(buildMeterDashes)) buildMeterDashes[dash]->Owner().SetActive(false);
}

}  // namespace Pelzo::Games
