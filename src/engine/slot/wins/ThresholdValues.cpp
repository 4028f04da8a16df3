/*
 * Turns an award into a roll-up duration by comparing it with multiples of the bet that was
 * forwarded last. The thresholds are sorted once on waking, and the lookup relies on that order.
 */
#include "engine/slot/wins/ThresholdValues.h"

namespace Pelzo::Games {

PELZO_REGISTER(ThresholdValues);

void ThresholdValues::ThresholdInspectorValues::Describe(Description<ThresholdInspectorValues>& d) {
  d.Field("multiplier", &ThresholdInspectorValues::multiplier)
      .Field("rollupDuration", &ThresholdInspectorValues::rollupDuration);
}

void ThresholdValues::Describe(Description<ThresholdValues>& d) {
  d.Field("betInfoForwarder", &ThresholdValues::betInfoForwarder, Required)
      .Field("thresholdType", &ThresholdValues::thresholdType)
      .Field("thresholdValues", &ThresholdValues::thresholdValues);
}

void ThresholdValues::WakeStep() {
  betInfoForwarder->ForwardBetInfo += {this, &ThresholdValues::BetInfoForwarder_ForwardBetInfo};
  std::ranges::stable_sort(thresholdValues, {}, &ThresholdInspectorValues::multiplier);
}

void ThresholdValues::BetInfoForwarder_ForwardBetInfo(const IBetInfo& betInfo) {
  bet = thresholdType == ThresholdType::LineWin ? betInfo.CreditsPerLine : betInfo.TotalWager;
}

float ThresholdValues::FindRollupDuration(std::int64_t awardAmount) const {
  float duration = 0;
  // In ascending order the last match is the highest threshold reached. With a bet of 100 and
  // multipliers 1, 5 and 10, an award of 700 reaches 100 and 500 but not 1000, so the duration for
  // 5 is returned.
  for (const auto& [multiplier, rollupDuration] : thresholdValues) {
    if (static_cast<float>(awardAmount) >= bet * multiplier) duration = rollupDuration;
  }
  return duration;
}

}  // namespace Pelzo::Games
