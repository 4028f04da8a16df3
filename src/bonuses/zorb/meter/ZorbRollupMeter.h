#pragma once

#include "engine/slot/meters/RollupMeterBase.h"

namespace Pelzo::Games {

/// Takes the longer to count, the further it has to go.
class ZorbRollupMeter : public RollupMeter {
 public:
  struct RollupSetting {
    static void Describe(Description<RollupSetting>& d);

    /// It serves for amounts up to this.
    int range = 0;
    float duration = 0;
  };

  static void Describe(Description<ZorbRollupMeter>& d);

  using RollupMeter::RollupToChangedValue;
  float RollupToChangedValue() override;
  /// By the narrowest setting that serves; without one, the meter's usual time.
  float GetRollupDuration(std::int64_t amount) const;

 private:
  std::vector<RollupSetting> rollupSettings;
};

}  // namespace Pelzo::Games
