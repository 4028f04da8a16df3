#pragma once

#include "progressives/meters/Odometer.h"
#include "runtime/Runtime.h"
#include "runtime/animation/ClipPlayer.h"
#include "runtime/text/Label.h"

namespace Pelzo {

/// The drum of one decimal place: three labels that a clip moves through its window, label k being centred at k
/// seconds. `DigitObjectTemplate` builds the first, and a meter copies that.
class OdoTextController : public Component {
 public:
  static constexpr int LabelCount = 3;

  static void Describe(Description<OdoTextController>& d);

  /// Measures the digits. The player's default clip is the roll.
  void Construct(ClipPlayer& player, std::vector<Ref<Label>> labels);

  /// Its advance at full size.
  float MaxDigitDistance() const { return maxSize.x * GetTransform().scale.x; }
  /// The window keeps its height down to half the width.
  void Scale(float scale);
  void Show(const OdometerDigit& digit);

 private:
  void Write(int value);

  Ref<ClipPlayer> animationComponent;
  std::vector<Ref<Label>> textObjects;
  /// Of the largest digit.
  Vec2 maxSize{0};
  float fullTextSize = 0;

  /// The label that holds the present value.
  int centred = 0;
  std::optional<int> shownValue;
  std::optional<float> shownTime;
};

}  // namespace Pelzo
