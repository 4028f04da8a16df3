#pragma once

#include "engine/slot/meters/RollupMeterBase.h"

namespace Pelzo::Games {

/// Rolls meters up together with the dash's win meter, but none for longer than its own time. A press that skips the
/// dash's count skips theirs, too.
class WinMeterRollupCopier : public FlowStep {
 public:
  static void Describe(Description<WinMeterRollupCopier>& d);

 protected:
  void EnableStep() override;
  void Perform() override;
  void PassInterruptOn(bool callDelayFinished) override;

 private:
  std::vector<Ref<RollupMeterBase>> rollupMeters;
  float currentRollupDuration = 0;
};

}  // namespace Pelzo::Games
