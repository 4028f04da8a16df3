#pragma once

#include "runtime/Runtime.h"
#include "runtime/drawing/Drawable.h"

namespace Pelzo::Games {

/// Dims and lights the picture on its object, starting from the tint that it has when it wakes.
class ZorbSegmentBrightnessAdjuster : public Component {
 public:
  static void Describe(Description<ZorbSegmentBrightnessAdjuster>& d);

  void SetSegmentFullyDim() { Dim(dimmedColorBrightness); }
  void SetSegmentMidDim() { Dim(midDimColorBrightness); }
  void SetSegmentToNormalBrightness() { InterpolateSegmentOverBright(0); }
  void SetSegmentOverBright() { InterpolateSegmentOverBright(1); }
  /// From normal at 0 to over-bright at 1.
  void InterpolateSegmentOverBright(float brightnessRatio);
  /// A blink of less than a second does not get as bright.
  void BlinkSegmentThreeTimes(int numberOfBlinks, float singleBlinkDuration);

 protected:
  void WakeStep() override;

 private:
  Routine Blink(int count, float duration);
  void Dim(float brightness);
  void Show(Color tint, float glowRatio);

  /// A tint can only darken a picture, so this additive one is faded in over it.
  Ref<Drawable> glow;
  float dimmedColorBrightness = 0.5f;
  float midDimColorBrightness = 0.5f;
  float overBrightColorBrightness = 0.5f;

  Ref<Drawable> picture;
  Color originalColor;
  RoutineHandle blink;
};

}  // namespace Pelzo::Games
