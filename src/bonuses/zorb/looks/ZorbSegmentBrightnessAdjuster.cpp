/*
 * Works out a segment's tint and the strength of its glow, and writes both in Show. Each tint is
 * computed from the color stored on waking and not from the present one, so that dimming and
 * lighting in any order do not add up.
 */
#include "bonuses/zorb/looks/ZorbSegmentBrightnessAdjuster.h"

namespace Pelzo::Games {

PELZO_REGISTER(ZorbSegmentBrightnessAdjuster);

void ZorbSegmentBrightnessAdjuster::Describe(Description<ZorbSegmentBrightnessAdjuster>& d) {
  using Self = ZorbSegmentBrightnessAdjuster;
  d.Field("glow", &Self::glow)
      .Field("dimmedColorBrightness", &Self::dimmedColorBrightness)
      .Field("midDimColorBrightness", &Self::midDimColorBrightness)
      .Field("overBrightColorBrightness", &Self::overBrightColorBrightness);
}

void ZorbSegmentBrightnessAdjuster::WakeStep() {
  picture = Owner().Find<Drawable>();
  if (!picture) {
    throw std::runtime_error("In Zorb, in the ZorbDigitalGlassController, each wheel segment must have a renderer.");
  }
  // Must come before the call below, which already computes the tint from this color.
  originalColor = picture->color;
  SetSegmentToNormalBrightness();
}

void ZorbSegmentBrightnessAdjuster::InterpolateSegmentOverBright(float brightnessRatio) {
  // Light is the share of the way to white: at ratio 1 and a setting of 0.5, a channel of 0.4
  // becomes 0.7.
  const float light = Clamp01(brightnessRatio) * overBrightColorBrightness;
  const auto lit = [light](float channel) { return std::lerp(channel, 1.f, light); };
  Show({lit(originalColor.r), lit(originalColor.g), lit(originalColor.b), lit(originalColor.a)}, light);
}

void ZorbSegmentBrightnessAdjuster::BlinkSegmentThreeTimes(int numberOfBlinks, float singleBlinkDuration) {
  Run(blink, Blink(numberOfBlinks, singleBlinkDuration));
}

Routine ZorbSegmentBrightnessAdjuster::Blink(int count, float duration) {
  for (int i = 0; i < count; ++i) {
    for (float time = 0; time <= duration; time += Time().Delta()) {
      // Rises by 2 a second up to the middle of the blink and falls again: 0.6 seconds peak at
      // 0.6, one second at 1, and longer blinks are held at 1 by the clamp.
      InterpolateSegmentOverBright(2 * std::min(time, duration - time));
      co_await NextFrame();
    }
  }
  // The last frame of a blink seldom falls right on its end, so some light may be left to clear.
  SetSegmentToNormalBrightness();
}

void ZorbSegmentBrightnessAdjuster::Dim(float brightness) {
  Show(originalColor * Color{brightness, brightness, brightness, brightness}, 0);
}

void ZorbSegmentBrightnessAdjuster::Show(Color tint, float glowRatio) {
  if (picture) picture->color = tint;
  if (!glow) return;
  glow->color.a = glowRatio;
  glow->SetEnabled(glowRatio > 0);
}

}  // namespace Pelzo::Games
