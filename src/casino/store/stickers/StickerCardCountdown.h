#pragma once

#include "toolkit/clocks/CountdownClock.h"

namespace Pelzo::Casino {

/// A clock for a long wait: it tells days while more than two are left, and then hours, minutes and seconds.
class StickerCardCountdown : public CountdownClock {
 public:
  static void Describe(Description<StickerCardCountdown>& d);

 protected:
  void RenderClockText(std::int64_t secondsRemaining) override;

 private:
  /// With "%DT%" for their number.
  std::string LabelDays;
  std::string LabelTimeIsUp;
};

}  // namespace Pelzo::Casino
