#pragma once

#include "bonuses/zorb/ZorbParameters.h"
#include "engine/flow/animation/Playable.h"
#include "runtime/drawing/Drawable.h"

namespace Pelzo::Games {

/// For how many digits the win meter is laid out, with a dash for each that is still to come.
class MeterResizeAnimations {
 public:
  static void Describe(Description<MeterResizeAnimations>& d);

  /// The most that a wheel can pay, in line bets. Each of its rings must have values.
  static std::int64_t LargestValue(const IZorbParameters& wheel);
  /// 1 up to 10, 2 up to 109, 3 up to 1099, and so on.
  static int SizeFor(std::int64_t value);

  int CurrentSize() const { return currentSize; }
  void Reset(int size);
  /// Shrinks to fit a smaller number, and gives the seconds that this takes.
  float Resize(std::int64_t value) const;

  void ShowDashes(bool show) const;
  /// The inner ring has the units.
  void HideDashOf(ZorbRing ring) const;

 private:
  Playable Shrink(int from, int to) const;

  Ref<ClipPlayer> animationComponent;
  // Each begins with the layout of its larger size.
  AssetRef<Clip> resize4To3;
  AssetRef<Clip> resize4To2;
  AssetRef<Clip> resize3To2;
  /// From left to right.
  std::vector<Ref<Drawable>> buildMeterDashes;

  int currentSize = 0;
};

}  // namespace Pelzo::Games
