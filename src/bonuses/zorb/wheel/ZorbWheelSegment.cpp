#include "bonuses/zorb/wheel/ZorbWheelSegment.h"

namespace Pelzo::Games {

PELZO_REGISTER(ZorbWheelSegment);

void ZorbWheelSegment::Describe(Description<ZorbWheelSegment>& d) {
  d.Field("segmentGeometry", &ZorbWheelSegment::segmentGeometry, Required)
      .Field("segmentValue", &ZorbWheelSegment::segmentValue, Required);
}

void ZorbWheelSegment::StartStep() {
  if (auto* picture = Face().Owner().Find<Drawable>()) picture->SetEnabled(true);
}

void ZorbWheelSegment::DisplayGeometry(bool enable) {
  segmentGeometry->Owner().SetActive(enable);
  ClearValue();
}

void ZorbWheelSegment::DisplayValue(const ZorbSegmentValue& newValue) {
  value = newValue;
  segmentValue->SetText(value.Text());
  SetSegmentValueActive(true);
  SetValueLook("", "full-brightness");
}

void ZorbWheelSegment::ClearValue() {
  value = {};
  segmentValue->SetText("");
  SetSegmentValueActive(false);
}

void ZorbWheelSegment::SetSegmentFullyDim() {
  Face().SetSegmentFullyDim();
  SetValueLook("_Dim_MAX", "fully dim");
}

void ZorbWheelSegment::SetSegmentMidDim() {
  Face().SetSegmentMidDim();
  SetValueLook("_Dim_MID", "mid-dim");
}

void ZorbWheelSegment::SetSegmentToNormalBrightness() {
  Face().SetSegmentToNormalBrightness();
  SetValueLook("", "full-brightness");
}

void ZorbWheelSegment::SetSegmentOverBright() {
  Face().SetSegmentOverBright();
  SetValueLook("", "full-brightness");
}

bool ZorbWheelSegment::PlayWheelChimeSound(float ratio, float threshold) {
  const bool played = std::exchange(chimeSoundPlayed, ratio > threshold);
  return chimeSoundPlayed && !played;
}

void ZorbWheelSegment::SetValueLook(std::string_view suffix, std::string_view description) {
  const Object& label = segmentValue->Owner();
  auto* looks = label.Find<MaterialRotator>();
  if (!looks)
    throw std::runtime_error("In Zorb, " + label.Name() + " requires a MaterialRotator to function properly.");
  if (looks->SetMaterialUsingPartialName((value.Multiplies() ? "_Mult" : "") + std::string(suffix))) return;
  Log::Error("Could not find a {}{} material for {}.", description, value.Multiplies() ? " / multiplier" : "",
             label.Name());
}

}  // namespace Pelzo::Games
