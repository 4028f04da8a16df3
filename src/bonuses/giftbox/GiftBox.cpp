/*
 * Rolls a box's text up from the number it shows to a target.
 */
#include "bonuses/giftbox/GiftBox.h"

#include <charconv>

#include "runtime/core/Tween.h"

namespace Pelzo::Games {

PELZO_REGISTER(GiftBox);

void GiftBox::Describe(Description<GiftBox>& d) { d.Field("textValues", &GiftBox::textValues); }

void GiftBox::StartRollup(int targetValue, float rollupDuration, Callback<> callback) {
  const std::string text = Value();
  int start = 0;
  // Without a leading number start stays 0. A target that is not above start gets a duration of 0.
  std::from_chars(text.data(), text.data() + text.size(), start);
  Run(rollup, Tween(start < targetValue ? rollupDuration : 0, [=, this](double t) {
        SetValue(std::to_string(static_cast<int>(std::lerp(start, targetValue, t))));
        if (t == 1) callback();
      }));
}

}  // namespace Pelzo::Games
