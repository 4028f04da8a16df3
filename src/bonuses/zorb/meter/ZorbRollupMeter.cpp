/*
 * Picks the time for a count from the size of the change, and starts the roll with it.
 */
#include "bonuses/zorb/meter/ZorbRollupMeter.h"

namespace Pelzo::Games {

PELZO_REGISTER(ZorbRollupMeter);

void ZorbRollupMeter::RollupSetting::Describe(Description<RollupSetting>& d) {
  d.Field("range", &RollupSetting::range, Required).Field("duration", &RollupSetting::duration, Required);
}

void ZorbRollupMeter::Describe(Description<ZorbRollupMeter>& d) {
  d.Base<RollupMeter>().Field("rollupSettings", &ZorbRollupMeter::rollupSettings);
}

float ZorbRollupMeter::RollupToChangedValue() {
  // A meter that is off starts no roll, and tells the caller that there is nothing to wait for.
  if (!IsActiveAndEnabled()) return 0;
  const float duration = GetRollupDuration(displayEndValue - displayStartValue);
  RollupToChangedValue(duration);
  return duration;
}

float ZorbRollupMeter::GetRollupDuration(std::int64_t amount) const {
  const RollupSetting* best = nullptr;
  for (const RollupSetting& setting : rollupSettings) {
    // The settings may be in any order: with 100, 10 and 50, an amount of 30 takes 50, 10 still
    // takes 10, and 200 finds none.
    if (setting.range >= amount && (!best || setting.range < best->range)) best = &setting;
  }
  return best ? best->duration : rollupTime;
}

}  // namespace Pelzo::Games
