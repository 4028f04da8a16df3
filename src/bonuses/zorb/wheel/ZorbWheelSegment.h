#pragma once

#include "bonuses/zorb/ZorbParameters.h"
#include "bonuses/zorb/audio/ZorbAudioPlayer.h"
#include "bonuses/zorb/looks/MaterialRotator.h"
#include "bonuses/zorb/looks/ZorbSegmentBrightnessAdjuster.h"
#include "runtime/text/Label.h"

namespace Pelzo::Games {

/// One of a ring's twelve: a face and a value, which are dimmed together.
class ZorbWheelSegment : public Component {
 public:
  static void Describe(Description<ZorbWheelSegment>& d);

  /// 0 while it has none.
  std::int64_t NumericValue() const { return value.value; }

  void DisplayGeometry(bool enable);
  void DisplayValue(const ZorbSegmentValue& newValue);
  void ClearValue();
  void SetSegmentValueActive(bool active) { segmentValue->Owner().SetActive(active); }

  void SetSegmentFullyDim();
  void SetSegmentMidDim();
  void SetSegmentToNormalBrightness();
  void SetSegmentOverBright();
  ZorbSegmentBrightnessAdjuster& Face() const { return *segmentGeometry; }

  /// True once each time that the ratio rises above the threshold.
  bool PlayWheelChimeSound(float ratio, float threshold);

 protected:
  void StartStep() override;

 private:
  /// Takes the first material whose name has the suffix, after "_Mult" for a multiplier.
  void SetValueLook(std::string_view suffix, std::string_view description);

  Ref<ZorbSegmentBrightnessAdjuster> segmentGeometry;
  /// Beside it stands a `MaterialRotator` with, in this order: the default, "_Mult", "_Dim_MID", "_Dim_MAX",
  /// "_Mult_Dim_MID" and "_Mult_Dim_MAX".
  Ref<Label> segmentValue;

  ZorbSegmentValue value;
  bool chimeSoundPlayed = false;
};

}  // namespace Pelzo::Games
