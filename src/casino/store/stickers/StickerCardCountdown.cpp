#include "casino/store/stickers/StickerCardCountdown.h"

#include <fmt/format.h>

#include "runtime/text/TextPattern.h"

namespace Pelzo::Casino {

PELZO_REGISTER(StickerCardCountdown);

void StickerCardCountdown::Describe(Description<StickerCardCountdown>& d) {
  d.Base<CountdownClock>()
      .Field("LabelDays", &StickerCardCountdown::LabelDays)
      .Field("LabelTimeIsUp", &StickerCardCountdown::LabelTimeIsUp);
}

void StickerCardCountdown::RenderClockText(std::int64_t secondsRemaining) {
  if (secondsRemaining == 0) return SetText(LabelTimeIsUp);
  const std::int64_t hours = secondsRemaining / 3600;
  if (hours / 24 > 2) return SetText(ClockTextPrefix + FillPattern(LabelDays, std::to_string(hours / 24)));
  SetText(fmt::format("{}{}{:02}:{:02}", ClockTextPrefix, hours > 0 ? fmt::format("{:02}:", hours) : "",
                      secondsRemaining / 60 % 60, secondsRemaining % 60));
}

}  // namespace Pelzo::Casino
